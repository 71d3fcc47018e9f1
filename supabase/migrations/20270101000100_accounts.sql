-- Accounts, the links between them, and the rules every other table builds on.

create schema if not exists private;
revoke all on schema private from public, anon, authenticated;
grant usage on schema private to authenticated, service_role;

-- ── Tables ──────────────────────────────────────────────────────────────

create table public.profiles (
  id uuid primary key references auth.users (id) on delete cascade,
  username text not null constraint profiles_username_key unique,
  name text default '',
  avatar_seed text default '',
  age integer default 0,
  education_years integer default 0,
  streak integer default 0,
  gender text default 'male',
  id_number text,
  stage text default '中期',
  avatar_url text,
  dialect text,
  training_language text,
  employee_id text,
  user_role text not null default 'patient' check (user_role in ('patient', 'therapist', 'family', 'admin')),
  global_status text not null default 'active',
  created_at timestamptz not null default now()
);
create index profiles_created_at_idx on public.profiles (created_at desc);
create index profiles_user_role_created_at_idx on public.profiles (user_role, created_at desc);

-- The code proves the owner of an account, so it lives apart from the profile that linked people may read.
-- The key is deferred because a trigger writes the code just before the profile row itself exists.
create table public.account_codes (
  user_id uuid primary key references public.profiles (id) on delete cascade deferrable initially deferred,
  id_number text not null constraint account_codes_id_number_key unique
);

create table public.therapists (
  id uuid primary key default gen_random_uuid(),
  user_id uuid not null unique references auth.users (id) on delete cascade,
  employee_id text not null default '',
  name text not null default '',
  status text not null default 'active' check (status in ('active', 'suspended')),
  created_at timestamptz not null default now()
);
create unique index therapists_employee_id_key on public.therapists (employee_id) where employee_id <> '';

create table public.admins (
  user_id uuid primary key references auth.users (id) on delete cascade,
  employee_id text not null default '',
  name text not null default '',
  created_at timestamptz not null default now()
);

create table public.family_members (
  id uuid primary key default gen_random_uuid(),
  user_id uuid not null unique references auth.users (id) on delete cascade,
  patient_id uuid not null references auth.users (id) on delete cascade,
  relationship text not null default '家属',
  status text not null default 'active' check (status in ('active', 'removed')),
  created_at timestamptz not null default now()
);
create index family_members_patient_id_idx on public.family_members (patient_id);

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

create table public.password_reset_requests (
  id uuid primary key default gen_random_uuid(),
  user_id uuid not null references auth.users (id) on delete cascade,
  username text not null default '',
  id_number_last4 text not null default '',
  status text not null default 'pending' check (status in ('pending', 'approved', 'rejected')),
  processed_at timestamptz,
  created_at timestamptz not null default now()
);
create unique index password_reset_requests_pending_key
  on public.password_reset_requests (user_id) where status = 'pending';
create index password_reset_requests_created_at_idx on public.password_reset_requests (created_at desc);

-- No foreign keys: the log outlives the accounts it names.
create table public.access_audit_logs (
  id uuid primary key default gen_random_uuid(),
  actor_user_id uuid,
  target_user_id uuid,
  app_id text,
  action text not null,
  created_at timestamptz not null default now()
);
create index access_audit_logs_created_at_idx on public.access_audit_logs (created_at desc);

-- ── Who is who ──────────────────────────────────────────────────────────
-- The set-returning helpers run once for each statement: `user_id in (select private.guided_learners())`.
-- What every read asks is written in PL/pgSQL, which keeps its plans; plain SQL is planned anew each time.

create function private.is_admin() returns boolean
language plpgsql stable security definer set search_path = '' as $$
begin
  return exists (select 1 from public.admins where user_id = (select auth.uid()));
end;
$$;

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

create function private.guided_learners() returns setof uuid
language plpgsql stable security definer set search_path = '' as $$
begin
  return query
  with guide as (
    select private.active_guide_user_id((select auth.uid())) as user_id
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

create function private.is_guide_of(p_learner uuid) returns boolean
language sql stable security definer set search_path = '' as $$
  select p_learner in (select private.guided_learners());
$$;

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

-- The guides whose names a learner sees.
create function private.own_guides() returns setof uuid
language sql stable security definer set search_path = '' as $$
  select coalesce(t.user_id, r.therapist_id)
    from public.patient_therapist_relations r
    left join public.therapists t on t.id = r.therapist_id
   where r.patient_id = (select auth.uid()) and r.status = 'active'
  union
  select therapist_user_id from public.therapist_patient_access where patient_user_id = (select auth.uid());
$$;

create function private.own_therapist_ids() returns setof uuid
language sql stable security definer set search_path = '' as $$
  select (select auth.uid())
  union
  select id from public.therapists where user_id = (select auth.uid());
$$;

-- ── What a client may write into a profile ──────────────────────────────

create function private.profiles_guard() returns trigger
language plpgsql set search_path = '' as $$
begin
  if current_user <> 'authenticated' then
    return new;
  end if;
  if tg_op = 'INSERT' then
    -- An upsert passes here as an insert first, also for a guide who saves the own, unchanged role.
    if new.user_role not in ('patient', 'family')
      and not exists (select 1 from public.profiles p where p.id = new.id and p.user_role = new.user_role)
    then
      raise exception 'this role is given by the operator' using errcode = '42501';
    end if;
  elsif (new.id, new.username, new.user_role, new.employee_id, new.global_status, new.created_at)
    is distinct from (old.id, old.username, old.user_role, old.employee_id, old.global_status, old.created_at)
  then
    raise exception 'this part of a profile cannot be changed' using errcode = '42501';
  end if;
  return new;
end;
$$;

create function private.profiles_store_code() returns trigger
language plpgsql security definer set search_path = '' as $$
declare
  v_code text := btrim(new.id_number);
begin
  if v_code is null then
    return new;
  end if;
  if v_code = '' then
    delete from public.account_codes where user_id = new.id;
  else
    insert into public.account_codes (user_id, id_number) values (new.id, v_code)
    on conflict (user_id) do update set id_number = excluded.id_number;
  end if;
  new.id_number := null;
  return new;
end;
$$;

create trigger profiles_guard before insert or update on public.profiles
  for each row execute function private.profiles_guard();
create trigger profiles_store_code before insert or update on public.profiles
  for each row execute function private.profiles_store_code();

-- ── Row rules ───────────────────────────────────────────────────────────

alter table public.profiles enable row level security;
alter table public.account_codes enable row level security;
alter table public.therapists enable row level security;
alter table public.admins enable row level security;
alter table public.family_members enable row level security;
alter table public.patient_therapist_relations enable row level security;
alter table public.therapist_patient_access enable row level security;
alter table public.registration_codes enable row level security;
alter table public.password_reset_requests enable row level security;
alter table public.access_audit_logs enable row level security;

revoke all on public.profiles, public.account_codes, public.therapists, public.admins, public.family_members,
  public.patient_therapist_relations, public.therapist_patient_access, public.registration_codes,
  public.password_reset_requests, public.access_audit_logs from anon, authenticated;
grant all on public.profiles, public.account_codes, public.therapists, public.admins, public.family_members,
  public.patient_therapist_relations, public.therapist_patient_access, public.registration_codes,
  public.password_reset_requests, public.access_audit_logs to service_role;

grant select, insert, update on public.profiles to authenticated;
create policy profiles_read on public.profiles for select to authenticated using (
  id = (select auth.uid())
  or (select private.is_admin())
  or id in (select private.own_guides())
  or id in (select private.guided_learners())
  or id in (select private.family_learners())
);
create policy profiles_insert on public.profiles for insert to authenticated
  with check (id = (select auth.uid()));
create policy profiles_update on public.profiles for update to authenticated
  using (id = (select auth.uid())) with check (id = (select auth.uid()));

grant select on public.account_codes to authenticated;
create policy account_codes_read on public.account_codes for select to authenticated
  using (user_id = (select auth.uid()));

grant select on public.therapists to authenticated;
create policy therapists_read on public.therapists for select to authenticated
  using (status = 'active' or (select private.is_admin()));

grant select on public.admins to authenticated;
create policy admins_read on public.admins for select to authenticated
  using (user_id = (select auth.uid()) or (select private.is_admin()));

grant select on public.family_members to authenticated;
create policy family_members_read on public.family_members for select to authenticated using (
  (status = 'active' and (select auth.uid()) in (user_id, patient_id)) or (select private.is_admin())
);

grant select, insert on public.patient_therapist_relations to authenticated;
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

grant select on public.therapist_patient_access to authenticated;
create policy therapist_patient_access_read on public.therapist_patient_access for select to authenticated
  using ((select auth.uid()) in (patient_user_id, therapist_user_id) or (select private.is_admin()));

-- registration_codes has no policy: learners and family members reach it through the functions below only.

grant select on public.password_reset_requests, public.access_audit_logs to authenticated;
create policy password_reset_requests_read on public.password_reset_requests for select to authenticated
  using ((select private.is_admin()));
create policy access_audit_logs_read on public.access_audit_logs for select to authenticated
  using ((select private.is_admin()));

-- ── Questions asked before sign-in ──────────────────────────────────────
-- Each answers one exact match; a readable table or view could be listed whole.

create function public.username_exists(p_username text) returns boolean
language sql stable security definer set search_path = '' as $$
  select exists (select 1 from public.profiles where username = p_username);
$$;

create function public.find_guide_by_employee_id(p_employee_id text)
returns table (id uuid, user_id uuid, name text)
language sql stable security definer set search_path = '' as $$
  select t.id, t.user_id, coalesce(nullif(p.name, ''), t.name)
    from public.therapists t
    left join public.profiles p on p.id = t.user_id
   where t.employee_id = btrim(p_employee_id) and t.employee_id <> '' and t.status = 'active';
$$;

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

create function public.submit_password_reset_request(p_username text, p_id_number text) returns jsonb
language plpgsql security definer set search_path = '' as $$
declare
  v_user_id uuid;
begin
  select id into v_user_id from public.profiles where username = p_username;
  if v_user_id is null then
    return jsonb_build_object('success', false, 'message', '未找到该用户名');
  end if;
  if not exists (
    select 1 from public.account_codes where user_id = v_user_id and id_number = btrim(p_id_number)
  ) then
    return jsonb_build_object('success', false, 'message', '账号安全码不匹配');
  end if;
  insert into public.password_reset_requests (user_id, username, id_number_last4)
  values (v_user_id, p_username, right(p_id_number, 4))
  on conflict (user_id) where status = 'pending' do nothing;
  if not found then
    return jsonb_build_object('success', false, 'message', '已有待处理的密码重置请求，请等待管理员处理');
  end if;
  return jsonb_build_object('success', true, 'message', '密码重置请求已提交，请联系管理员处理');
end;
$$;

-- ── Family registration codes ───────────────────────────────────────────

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

-- ── Roles ───────────────────────────────────────────────────────────────

create function public.set_account_role(p_user_id uuid, p_role text, p_employee_id text default '') returns void
language plpgsql security definer set search_path = '' as $$
declare
  v_employee_id text := coalesce(btrim(p_employee_id), '');
  v_name text;
begin
  if p_role is null or p_role not in ('patient', 'therapist', 'family', 'admin') then
    raise exception 'unknown role: use patient, therapist, family or admin' using errcode = '22023';
  end if;
  update public.profiles set user_role = p_role, employee_id = nullif(v_employee_id, '')
   where id = p_user_id returning coalesce(name, '') into v_name;
  if not found then
    raise exception 'no profile with this id: the account must sign up first' using errcode = 'P0002';
  end if;

  if p_role = 'therapist' then
    insert into public.therapists (user_id, employee_id, name) values (p_user_id, v_employee_id, v_name)
    on conflict (user_id) do update
      set employee_id = excluded.employee_id, name = excluded.name, status = 'active';
  else
    -- Suspended, not deleted: relations still point at the row.
    update public.therapists set status = 'suspended' where user_id = p_user_id;
  end if;
  if p_role = 'admin' then
    insert into public.admins (user_id, employee_id, name) values (p_user_id, v_employee_id, v_name)
    on conflict (user_id) do update set employee_id = excluded.employee_id, name = excluded.name;
  else
    delete from public.admins where user_id = p_user_id;
  end if;
  insert into public.access_audit_logs (actor_user_id, target_user_id, action)
  values (auth.uid(), p_user_id, 'account_role.set');
end;
$$;

-- ── Who may call what ───────────────────────────────────────────────────

revoke execute on all functions in schema private from public, anon, authenticated;
grant execute on all functions in schema private to authenticated, service_role;
revoke execute on function private.family_code_rows(uuid) from authenticated;

revoke execute on function
  public.username_exists(text),
  public.find_guide_by_employee_id(text),
  public.check_family_registration_code(text),
  public.submit_password_reset_request(text, text),
  public.list_family_registration_codes(uuid),
  public.create_family_registration_code(uuid),
  public.consume_family_registration_code(text, uuid, text),
  public.set_account_role(uuid, text, text)
from public, anon, authenticated;
grant execute on function
  public.username_exists(text),
  public.find_guide_by_employee_id(text),
  public.check_family_registration_code(text),
  public.submit_password_reset_request(text, text)
to anon, authenticated, service_role;
grant execute on function
  public.list_family_registration_codes(uuid),
  public.create_family_registration_code(uuid),
  public.consume_family_registration_code(text, uuid, text)
to authenticated;
grant execute on function public.set_account_role(uuid, text, text) to service_role;

-- ── Pictures and sounds ─────────────────────────────────────────────────
-- The type list also keeps pages and scripts out of a bucket that everybody may open.

insert into storage.buckets (id, name, public, allowed_mime_types) values (
  'app-assets', 'app-assets', true,
  array['image/jpeg', 'image/png', 'image/webp', 'image/gif', 'image/avif', 'image/heic', 'image/heif',
        'image/bmp', 'audio/mpeg', 'audio/wav', 'audio/x-wav', 'audio/ogg', 'audio/mp4', 'audio/webm']
) on conflict (id) do nothing;

create policy app_assets_avatar_insert on storage.objects for insert to authenticated with check (
  bucket_id = 'app-assets'
  and storage.foldername(name) = array['avatars', (select auth.uid())::text]
  and lower(storage.extension(name)) in ('jpg', 'jpeg', 'png', 'webp', 'gif', 'avif', 'heic', 'heif', 'bmp')
);
create policy app_assets_avatar_read on storage.objects for select to authenticated using (
  bucket_id = 'app-assets' and storage.foldername(name) = array['avatars', (select auth.uid())::text]
);
