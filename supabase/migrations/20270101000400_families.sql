-- Relatives who look on, and the codes with which they join a learner.

create table public.family_members (
  id uuid primary key default gen_random_uuid(),
  user_id uuid not null unique references auth.users (id) on delete cascade,
  patient_id uuid not null references auth.users (id) on delete cascade,
  relationship text not null default '家属',
  status text not null default 'active' check (status in ('active', 'removed')),
  created_at timestamptz not null default now()
);
create index family_members_patient_id_idx on public.family_members (patient_id);

create table public.registration_codes (
  id uuid primary key default gen_random_uuid(),
  code text not null unique check (code = upper(code) and length(code) >= 10),
  code_type text not null default 'family',
  status text not null default 'active' check (status in ('active', 'used', 'revoked')),
  patient_user_id uuid not null references auth.users (id) on delete cascade,
  expires_at timestamptz,
  code_expires_at timestamptz,
  used_at timestamptz,
  used_by uuid references auth.users (id) on delete set null,
  family_used_count integer not null default 0,
  max_family_count integer not null default 2,
  created_at timestamptz not null default now()
);
create index registration_codes_patient_user_id_idx on public.registration_codes (patient_user_id);

alter table public.family_members enable row level security;
alter table public.registration_codes enable row level security;
revoke all on public.family_members, public.registration_codes from anon, authenticated;
grant all on public.family_members, public.registration_codes to service_role;
grant select on public.family_members to authenticated;

create policy family_members_read on public.family_members for select to authenticated using (
  (status = 'active' and (select auth.uid()) in (user_id, patient_id)) or (select private.is_admin())
);

-- registration_codes has no policy: learners and family members reach it through the functions below only.

-- Asked before sign-in, for one exact match: a readable table or view could be listed whole.
create function public.check_family_registration_code(p_code text)
returns table (
  id uuid, code text, code_type text, status text, patient_user_id uuid,
  family_used_count integer, max_family_count integer, expires_at timestamptz, code_expires_at timestamptz
)
language sql stable security definer set search_path = '' as $$
  select c.id, c.code, c.code_type, c.status, c.patient_user_id,
         c.family_used_count, c.max_family_count, c.expires_at, c.code_expires_at
    from public.registration_codes c
   where c.code = upper(btrim(p_code));
$$;

create function private.family_code_rows(p_patient_user_id uuid)
returns table (
  code_id uuid, code text, status text, patient_user_id uuid, code_expires_at timestamptz, used_by uuid,
  used_at timestamptz, active_family_count integer, unused_family_code_count integer, max_family_count integer
)
language sql stable security definer set search_path = '' as $$
  select c.id, c.code, c.status, c.patient_user_id, least(c.code_expires_at, c.expires_at), c.used_by, c.used_at,
         (select count(*)::integer from public.family_members f
           where f.patient_id = p_patient_user_id and f.status = 'active'),
         (select count(*)::integer from public.registration_codes u
           where u.patient_user_id = p_patient_user_id and u.status = 'active'
             and coalesce(least(u.code_expires_at, u.expires_at) > now(), true)),
         c.max_family_count
    from public.registration_codes c
   where c.patient_user_id = p_patient_user_id and c.code_type = 'family'
   order by c.created_at desc, c.id;
$$;

create function public.list_family_registration_codes(p_patient_user_id uuid)
returns table (
  code_id uuid, code text, status text, patient_user_id uuid, code_expires_at timestamptz, used_by uuid,
  used_at timestamptz, active_family_count integer, unused_family_code_count integer, max_family_count integer
)
language plpgsql stable security definer set search_path = '' as $$
begin
  if p_patient_user_id is distinct from auth.uid() then
    raise exception 'only the learner may read these codes' using errcode = '42501';
  end if;
  return query select * from private.family_code_rows(p_patient_user_id);
end;
$$;

create function public.create_family_registration_code(p_patient_user_id uuid)
returns table (
  code_id uuid, code text, status text, patient_user_id uuid, code_expires_at timestamptz, used_by uuid,
  used_at timestamptz, active_family_count integer, unused_family_code_count integer, max_family_count integer
)
language plpgsql security definer set search_path = '' as $$
declare
  v_code_id uuid;
begin
  if p_patient_user_id is distinct from auth.uid() then
    raise exception 'only the learner may create a code' using errcode = '42501';
  end if;
  -- Two calls at once would otherwise both pass the limits.
  perform 1 from public.profiles p where p.id = p_patient_user_id for update;
  if (select count(*) from public.family_members f
       where f.patient_id = p_patient_user_id and f.status = 'active') >= 2 then
    raise exception 'family account limit reached';
  end if;
  if exists (
    select 1 from public.registration_codes c
     where c.patient_user_id = p_patient_user_id and c.status = 'active'
       and coalesce(least(c.code_expires_at, c.expires_at) > now(), true)
  ) then
    raise exception 'unused family code limit reached';
  end if;
  -- The sign-up form knows a family code by its FC. The first twelve digits of a version 4 uuid are all random.
  insert into public.registration_codes (code, patient_user_id)
  values ('FC' || upper(left(replace(gen_random_uuid()::text, '-', ''), 12)), p_patient_user_id)
  returning id into v_code_id;
  return query select * from private.family_code_rows(p_patient_user_id) r where r.code_id = v_code_id;
end;
$$;

create function public.consume_family_registration_code(
  p_code text, p_family_user_id uuid, p_relationship text default '家属'
)
returns table (patient_user_id uuid, family_user_id uuid)
language plpgsql security definer set search_path = '' as $$
declare
  v_code public.registration_codes;
begin
  if p_family_user_id is distinct from auth.uid() then
    raise exception 'a code can only be used for the own account' using errcode = '42501';
  end if;
  -- The learner's row first, as create_family_registration_code does: the same order never deadlocks.
  perform 1 from public.profiles p
    where p.id = (select c.patient_user_id from public.registration_codes c where c.code = upper(btrim(p_code)))
    for update;
  select * into v_code from public.registration_codes c where c.code = upper(btrim(p_code)) for update;
  if v_code.id is null or v_code.status = 'revoked' then
    raise exception 'family registration code not found';
  end if;
  if v_code.patient_user_id = p_family_user_id then
    raise exception '不能使用自己的家属码' using errcode = '42501';
  end if;
  if v_code.status = 'used' then
    raise exception 'family registration code already used';
  end if;
  if least(v_code.code_expires_at, v_code.expires_at) <= now() then
    raise exception 'family registration code not found';
  end if;
  if (select count(*) from public.family_members f
       where f.patient_id = v_code.patient_user_id and f.status = 'active') >= 2 then
    raise exception 'family account limit reached';
  end if;

  insert into public.family_members as f (user_id, patient_id, relationship)
  values (p_family_user_id, v_code.patient_user_id, coalesce(nullif(btrim(p_relationship), ''), '家属'))
  on conflict (user_id) do update
    set patient_id = excluded.patient_id, relationship = excluded.relationship, status = 'active'
    where f.status = 'removed';
  if not found then
    raise exception '该家属账号已绑定练习者';
  end if;
  update public.registration_codes c
     set status = 'used', used_by = p_family_user_id, used_at = now(), family_used_count = c.family_used_count + 1
   where c.id = v_code.id;
  return query select v_code.patient_user_id, p_family_user_id;
end;
$$;

revoke execute on function
  private.family_code_rows(uuid),
  public.check_family_registration_code(text),
  public.list_family_registration_codes(uuid),
  public.create_family_registration_code(uuid),
  public.consume_family_registration_code(text, uuid, text)
from public, anon, authenticated;
grant execute on function private.family_code_rows(uuid) to service_role;
grant execute on function public.check_family_registration_code(text) to anon, authenticated, service_role;
grant execute on function
  public.list_family_registration_codes(uuid),
  public.create_family_registration_code(uuid),
  public.consume_family_registration_code(text, uuid, text)
to authenticated;
