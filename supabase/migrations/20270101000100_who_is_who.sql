-- Who is what to whom: the row rules of all tables ask here.
-- The set-returning functions run once for each statement: `user_id in (select private.guided_learners())`.
-- What every read asks is written in PL/pgSQL, which keeps its plans; plain SQL is planned anew each time.

-- The tables that they name come in later files.
set check_function_bodies = off;

create schema if not exists private;
revoke all on schema private from public, anon, authenticated;
grant usage on schema private to authenticated, service_role;

create function private.is_admin() returns boolean
language plpgsql stable security definer set search_path = '' as $$
begin
  return exists (select 1 from public.admins where user_id = (select auth.uid()));
end;
$$;

create function private.require_admin() returns void
language plpgsql stable security definer set search_path = '' as $$
begin
  if not private.is_admin() then
    raise exception '仅限管理员操作' using errcode = '42501';
  end if;
end;
$$;

-- ── Guides ──────────────────────────────────────────────────────────────

-- Takes a user id or a therapists.id. A guide without a row in therapists counts by the role of the profile;
-- a suspended one doesn't count at all.
create function private.active_guide_user_id(p_therapist_id uuid) returns uuid
language plpgsql stable security definer set search_path = '' as $$
begin
  return coalesce(
    (select t.user_id from public.therapists t
      where (t.id = p_therapist_id or t.user_id = p_therapist_id) and t.status = 'active' limit 1),
    (select p.id from public.profiles p
      where p.id = p_therapist_id and p.user_role = 'therapist'
        and not exists (select 1 from public.therapists t where t.user_id = p.id))
  );
end;
$$;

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

create function private.guided_learners() returns setof uuid
language plpgsql stable security definer set search_path = '' as $$
begin
  return query select private.learners_of((select auth.uid()));
end;
$$;

create function private.is_guide_of(p_learner uuid) returns boolean
language sql stable security definer set search_path = '' as $$
  select p_learner in (select private.guided_learners());
$$;

-- A learner is offered a room that has ended while its guide is still in it: not one of a guide who has lost the right
-- to this learner, and could do nothing there.
create function public.is_my_guide(p_guide uuid) returns boolean
language sql stable security definer set search_path = '' as $$
  select (select auth.uid()) in (select private.learners_of(p_guide));
$$;

-- The guides whose names a learner sees: those of their rooms, too.
create function private.own_guides() returns setof uuid
language sql stable security definer set search_path = '' as $$
  select coalesce(t.user_id, r.therapist_id)
    from public.patient_therapist_relations r
    left join public.therapists t on t.id = r.therapist_id
   where r.patient_id = (select auth.uid()) and r.status = 'active'
  union
  select therapist_user_id from public.therapist_patient_access where patient_user_id = (select auth.uid())
  union
  select therapist_id from public.cloud_rooms where patient_id = (select auth.uid());
$$;

create function private.own_therapist_ids() returns setof uuid
language sql stable security definer set search_path = '' as $$
  select (select auth.uid())
  union
  select id from public.therapists where user_id = (select auth.uid());
$$;

-- ── Families ────────────────────────────────────────────────────────────

create function private.family_learners() returns setof uuid
language plpgsql stable security definer set search_path = '' as $$
begin
  return query
  select patient_id from public.family_members where user_id = (select auth.uid()) and status = 'active';
end;
$$;

create function private.is_family_of(p_learner uuid) returns boolean
language sql stable security definer set search_path = '' as $$
  select p_learner in (select private.family_learners());
$$;

-- ── Who may call what ───────────────────────────────────────────────────

revoke execute on all functions in schema private from public, anon, authenticated;
grant execute on all functions in schema private to authenticated, service_role;
revoke execute on function private.require_admin(), private.learners_of(uuid) from authenticated, service_role;
revoke execute on function public.is_my_guide(uuid) from public, anon, authenticated;
grant execute on function public.is_my_guide(uuid) to authenticated;

reset check_function_bodies;
