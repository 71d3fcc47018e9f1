-- Whoever no longer guides a learner has no part in their earlier rooms: not in what happened there, and not in what
-- could still be sent. The rules for new events, the recordings' index and the live channel read cloud_rooms as the
-- caller, so they follow the first two.

alter policy cloud_rooms_read on public.cloud_rooms using (
  patient_id = (select auth.uid())
  or (therapist_id = (select auth.uid()) and patient_id in (select private.guided_learners()))
);
alter policy cloud_rooms_update on public.cloud_rooms using (
  therapist_id = (select auth.uid()) and patient_id in (select private.guided_learners())
);
-- A room's events are read by the hundred: this way the guide's learners are looked up once, not for every row.
alter policy cloud_room_events_read on public.cloud_room_events
  using (exists (select 1 from public.cloud_rooms r where r.id = room_id));

create or replace function private.in_room(p_room uuid) returns boolean
language plpgsql stable security definer set search_path = '' as $$
begin
  return exists (
    select 1 from public.cloud_rooms r
     where r.id = p_room
       and (r.patient_id = (select auth.uid())
         or (r.therapist_id = (select auth.uid()) and private.is_guide_of(r.patient_id)))
  );
end;
$$;

create or replace function private.in_room_folder(p_path text) returns boolean
language plpgsql stable security definer set search_path = '' as $$
declare
  v_folder text[] := storage.foldername(p_path);
begin
  -- The caller's rooms are found by an index, a path's text isn't.
  return exists (
    select 1 from public.cloud_rooms r
     where (r.patient_id = (select auth.uid()) or r.therapist_id = (select auth.uid()))
       and r.id::text = v_folder[2] and r.patient_id::text = v_folder[3] and private.in_room(r.id)
  );
end;
$$;
