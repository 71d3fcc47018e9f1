-- Clearings of a history have been noted only since rooms bring their scores into it. Without this, whatever a learner
-- had cleared before would come back once. A device whose clock ran ahead has dated its trainings in the future.
insert into private.history_clearings (user_id, cleared_at)
select r.patient_id, least(min(h.date), now())
  from (select distinct patient_id from public.cloud_rooms) r
  left join public.aphasia_training_history h on h.user_id = r.patient_id
 group by r.patient_id
on conflict (user_id) do nothing;
