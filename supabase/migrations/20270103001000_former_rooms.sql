-- A room ends with its guide's right to the learner, who would otherwise go in and wait there alone.

-- What `guided_learners` tells the caller, for any guide.
create function private.learners_of(p_guide uuid) returns setof uuid
language plpgsql stable security definer set search_path = '' as $$
begin
  return query
  with guide as (
    select private.active_guide_user_id(p_guide) as user_id
  )
  select r.patient_id
    from guide
    join public.patient_therapist_relations r
      on r.therapist_id = guide.user_id
      or r.therapist_id = (select t.id from public.therapists t where t.user_id = guide.user_id)
   where r.status = 'active'
  union
  select a.patient_user_id
    from guide
    join public.therapist_patient_access a on a.therapist_user_id = guide.user_id
   where a.app_id = 'aphasia';
end;
$$;

create or replace function private.guided_learners() returns setof uuid
language plpgsql stable security definer set search_path = '' as $$
begin
  return query select private.learners_of((select auth.uid()));
end;
$$;

create function private.end_former_rooms() returns trigger
language plpgsql security definer set search_path = '' as $$
begin
  update public.cloud_rooms set status = 'ended', ended_at = now()
   where status <> 'ended'
     and (therapist_id, patient_id) not in (
       select guide.id, private.learners_of(guide.id)
         from (select distinct therapist_id as id from public.cloud_rooms where status <> 'ended') guide
     );
  return null;
end;
$$;
revoke execute on function private.learners_of(uuid), private.end_former_rooms() from public, anon, authenticated;

create trigger end_former_rooms after update or delete on public.patient_therapist_relations
  for each statement execute function private.end_former_rooms();
create trigger end_former_rooms after update or delete on public.therapist_patient_access
  for each statement execute function private.end_former_rooms();
create trigger end_former_rooms after update or delete on public.therapists
  for each statement execute function private.end_former_rooms();

-- The rooms of guides who have gone before this: a statement that changes nothing sets it off.
update public.therapists set status = status;
