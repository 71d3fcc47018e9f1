-- Which guide follows which learner.

-- therapist_id holds therapists.id, or the user id of a guide without such a row: hence no foreign key.
create table public.patient_therapist_relations (
  id uuid primary key default gen_random_uuid(),
  patient_id uuid not null
    constraint patient_therapist_relations_patient_id_fkey references public.profiles (id) on delete cascade,
  therapist_id uuid not null,
  relation_type text not null default 'primary',
  status text not null default 'active' check (status in ('active', 'removed')),
  source text not null default 'self' check (source in ('self', 'admin')),
  assigned_by uuid references auth.users (id) on delete set null,
  created_at timestamptz not null default now()
);
create unique index patient_therapist_relations_active_key
  on public.patient_therapist_relations (patient_id, therapist_id) where status = 'active';
create index patient_therapist_relations_therapist_id_idx on public.patient_therapist_relations (therapist_id);

create table public.therapist_patient_access (
  id uuid primary key default gen_random_uuid(),
  patient_user_id uuid not null references auth.users (id) on delete cascade,
  therapist_user_id uuid not null references auth.users (id) on delete cascade,
  app_id text not null default 'aphasia',
  access_role text not null default 'primary',
  created_at timestamptz not null default now(),
  updated_at timestamptz not null default now(),
  unique (patient_user_id, app_id, access_role)
);
create index therapist_patient_access_therapist_idx
  on public.therapist_patient_access (therapist_user_id, app_id, updated_at desc);

alter table public.patient_therapist_relations enable row level security;
alter table public.therapist_patient_access enable row level security;
revoke all on public.patient_therapist_relations, public.therapist_patient_access from anon, authenticated;
grant all on public.patient_therapist_relations, public.therapist_patient_access to service_role;
grant select, insert on public.patient_therapist_relations to authenticated;
grant select on public.therapist_patient_access to authenticated;

create policy patient_therapist_relations_read on public.patient_therapist_relations
  for select to authenticated using (
    (status = 'active' and (
      patient_id = (select auth.uid()) or therapist_id in (select private.own_therapist_ids())
    ))
    or (select private.is_admin())
  );
create policy patient_therapist_relations_insert on public.patient_therapist_relations
  for insert to authenticated with check (
    patient_id = (select auth.uid())
    and source = 'self'
    and status = 'active'
    and assigned_by is null
    and private.active_guide_user_id(therapist_id) is not null
  );
create policy therapist_patient_access_read on public.therapist_patient_access for select to authenticated
  using ((select auth.uid()) in (patient_user_id, therapist_user_id) or (select private.is_admin()));

-- ── Finding a guide ─────────────────────────────────────────────────────

-- Asked before sign-in, so it answers one match: a readable table or view could be listed whole.
-- Learners type their guide's number on phones, as they heard it: th001 is TH001.
create function public.find_guide_by_employee_id(p_employee_id text)
returns table (id uuid, user_id uuid, name text)
language sql stable security definer set search_path = '' as $$
  select t.id, t.user_id, coalesce(nullif(p.name, ''), t.name)
    from public.therapists t
    left join public.profiles p on p.id = t.user_id
   where lower(t.employee_id) = lower(btrim(p_employee_id)) and t.employee_id <> '' and t.status = 'active'
   order by t.employee_id = btrim(p_employee_id) desc
   limit 1;
$$;

-- ── What administrators see and decide ──────────────────────────────────

-- A suspended guide sees no learner any more, so an administrator must be able to tell who is left without one.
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

create function public.get_access_center_therapist_patient_access_snapshot(p_limit integer default 500)
returns table (patient_user_id uuid, therapist_user_id uuid, app_id text, access_role text)
language plpgsql stable security definer set search_path = '' as $$
begin
  perform private.require_admin();
  return query
    select a.patient_user_id, a.therapist_user_id, a.app_id, a.access_role
      from public.therapist_patient_access a
     order by a.updated_at desc, a.id
     limit greatest(p_limit, 0);
end;
$$;

-- Whoever leaves the clinic must be able to go before somebody else is there: without a guide named, a learner's
-- binding ends, and with it all that the former guide could read.
create function public.admin_set_patient_app_therapist(
  p_patient_user_id uuid, p_app_id text, p_therapist_user_id uuid, p_access_role text default 'primary'
)
returns void
language plpgsql security definer set search_path = '' as $$
declare
  v_guide_user_id uuid := private.active_guide_user_id(p_therapist_user_id);
  v_relation_guide_id uuid;
begin
  perform private.require_admin();
  -- The lock puts two administrators in a row: a learner has one primary guide.
  perform 1 from public.profiles where id = p_patient_user_id and user_role = 'patient' for update;
  if not found then
    raise exception '未找到该练习者';
  end if;
  if p_therapist_user_id is not null and v_guide_user_id is null then
    raise exception '未找到该指导者';
  end if;

  if v_guide_user_id is null then
    delete from public.therapist_patient_access
     where patient_user_id = p_patient_user_id and app_id = p_app_id and access_role = p_access_role;
  else
    insert into public.therapist_patient_access (patient_user_id, therapist_user_id, app_id, access_role)
    values (p_patient_user_id, v_guide_user_id, p_app_id, p_access_role)
    on conflict (patient_user_id, app_id, access_role) do update
      set therapist_user_id = excluded.therapist_user_id, updated_at = now();
  end if;

  -- The room lobby and the plan approval go by relations, and a replaced guide must lose access.
  if p_app_id = 'aphasia' and p_access_role = 'primary' then
    v_relation_guide_id := coalesce(
      (select id from public.therapists where user_id = v_guide_user_id), v_guide_user_id
    );
    update public.patient_therapist_relations set status = 'removed'
     where patient_id = p_patient_user_id and status = 'active' and relation_type = 'primary'
       and therapist_id is distinct from v_relation_guide_id;
    if v_guide_user_id is not null then
      insert into public.patient_therapist_relations (patient_id, therapist_id, source, assigned_by)
      values (p_patient_user_id, v_relation_guide_id, 'admin', auth.uid())
      on conflict (patient_id, therapist_id) where status = 'active' do update
        set relation_type = 'primary', source = 'admin', assigned_by = excluded.assigned_by;
    end if;
  end if;

  insert into public.access_audit_logs (actor_user_id, target_user_id, app_id, action)
  values (auth.uid(), p_patient_user_id, p_app_id, 'guide_binding.set');
end;
$$;

revoke execute on function
  public.find_guide_by_employee_id(text),
  public.aphasia_get_all_patient_therapist_relations(),
  public.get_access_center_therapist_patient_access_snapshot(integer),
  public.admin_set_patient_app_therapist(uuid, text, uuid, text)
from public, anon, authenticated;
grant execute on function public.find_guide_by_employee_id(text) to anon, authenticated, service_role;
grant execute on function
  public.aphasia_get_all_patient_therapist_relations(),
  public.get_access_center_therapist_patient_access_snapshot(integer),
  public.admin_set_patient_app_therapist(uuid, text, uuid, text)
to authenticated;
