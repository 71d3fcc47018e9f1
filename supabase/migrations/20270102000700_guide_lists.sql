-- A learner who named a guide at sign-up stands in that guide's list like one whom an administrator bound: until then
-- nobody would see the plan that waits for approval.
create or replace function public.get_guide_learner_overview(p_today date default current_date)
returns table (
  patient_user_id uuid, total_sessions bigint, last_training_date timestamptz, plan_status text
)
language plpgsql stable security definer set search_path = '' as $$
declare
  v_guide_user_id uuid := (select auth.uid());
  v_guide_id uuid := (select t.id from public.therapists t where t.user_id = v_guide_user_id);
begin
  return query
  with learners as (
    select guided.id, greatest(
        (select max(a.updated_at) from public.therapist_patient_access a
          where a.patient_user_id = guided.id and a.app_id = 'aphasia'
            and a.therapist_user_id = v_guide_user_id),
        (select max(r.created_at) from public.patient_therapist_relations r
          where r.patient_id = guided.id and r.status = 'active'
            and r.therapist_id in (v_guide_user_id, v_guide_id))
      ) as linked_at
      from private.guided_learners() as guided (id)
  )
  select l.id, history.sessions, history.newest, plan.approval_status
    from learners l
    cross join lateral (
      select count(*) as sessions, max(h.date) as newest
        from public.aphasia_training_history h where h.user_id = l.id
    ) history
    left join lateral (
      select p.approval_status
        from public.aphasia_training_plans p
       where p.user_id = l.id and p.week_start between p_today - 6 and p_today
       order by p.created_at desc
       limit 1
    ) plan on true
   order by l.linked_at desc, l.id;
end;
$$;

-- A suspended guide sees no learner any more, so an administrator must be able to tell who is left without one.
drop function public.aphasia_get_all_patient_therapist_relations();
create function public.aphasia_get_all_patient_therapist_relations()
returns table (
  patient_id uuid, patient_name text, patient_username text,
  therapist_id uuid, therapist_name text, therapist_username text, therapist_is_active boolean
)
language plpgsql stable security definer set search_path = '' as $$
begin
  perform private.require_admin();
  return query
    select r.patient_id, learner.name, learner.username,
           r.therapist_id, coalesce(nullif(guide.name, ''), t.name), guide.username,
           private.active_guide_user_id(r.therapist_id) is not null
      from public.patient_therapist_relations r
      join public.profiles learner on learner.id = r.patient_id
      left join public.therapists t on r.therapist_id in (t.id, t.user_id)
      left join public.profiles guide on guide.id = coalesce(t.user_id, r.therapist_id)
     where r.status = 'active'
     order by r.created_at desc, r.id;
end;
$$;
revoke execute on function public.aphasia_get_all_patient_therapist_relations()
  from public, anon, authenticated;
grant execute on function public.aphasia_get_all_patient_therapist_relations() to authenticated;
