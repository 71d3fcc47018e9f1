-- Accounts and their roles.

create table public.profiles (
  id uuid primary key references auth.users (id) on delete cascade,
  username text not null constraint profiles_username_key unique,
  name text default '',
  avatar_seed text default '',
  age integer default 0,
  education_years integer default 0,
  streak integer default 0,
  gender text,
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
create index profiles_lower_username_idx on public.profiles (lower(username));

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
create trigger profiles_guard before insert or update on public.profiles
  for each row execute function private.profiles_guard();

-- A user name is one name in whatever case: phones begin it with a capital, and a new account "VIC" must not stand in
-- the way of "vic". Accounts that differ by nothing else have come about before and stay usable: hence no unique index.
create function private.profiles_name() returns trigger
language plpgsql security definer set search_path = '' as $$
begin
  -- An upsert of the own profile passes here as an insert first.
  if exists (select 1 from public.profiles where id = new.id and username = new.username) then
    return new;
  end if;
  -- Two sign-ups at once would otherwise both find the name free.
  perform pg_advisory_xact_lock(hashtextextended(lower(new.username), 0));
  if exists (select 1 from public.profiles where lower(username) = lower(new.username) and id <> new.id) then
    raise exception 'duplicate key value violates unique constraint "profiles_username_key"'
      using errcode = '23505', constraint = 'profiles_username_key';
  end if;
  return new;
end;
$$;
create trigger profiles_name before insert or update of username on public.profiles
  for each row execute function private.profiles_name();

-- The code proves the owner of an account, so it lives apart from the profile that linked people may read.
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
create trigger profiles_store_code before insert or update on public.profiles
  for each row execute function private.profiles_store_code();

-- ── Row rules ───────────────────────────────────────────────────────────

alter table public.profiles enable row level security;
alter table public.therapists enable row level security;
alter table public.admins enable row level security;
alter table public.access_audit_logs enable row level security;
revoke all on public.profiles, public.therapists, public.admins, public.access_audit_logs from anon, authenticated;
grant all on public.profiles, public.therapists, public.admins, public.access_audit_logs to service_role;
grant select, insert, update on public.profiles to authenticated;
grant select on public.therapists, public.admins, public.access_audit_logs to authenticated;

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

create policy therapists_read on public.therapists for select to authenticated
  using (status = 'active' or (select private.is_admin()));
create policy admins_read on public.admins for select to authenticated
  using (user_id = (select auth.uid()) or (select private.is_admin()));
create policy access_audit_logs_read on public.access_audit_logs for select to authenticated
  using ((select private.is_admin()));

-- ── Functions ───────────────────────────────────────────────────────────

-- Asked before sign-in, for one exact match: a readable table or view could be listed whole.
create function public.username_exists(p_username text) returns boolean
language sql stable security definer set search_path = '' as $$
  select exists (select 1 from public.profiles where lower(username) = lower(p_username));
$$;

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

revoke execute on function
  private.profiles_guard(), private.profiles_name(), private.profiles_store_code(),
  public.username_exists(text), public.set_account_role(uuid, text, text)
from public, anon, authenticated;
grant execute on function private.profiles_guard(), private.profiles_store_code() to authenticated, service_role;
grant execute on function public.username_exists(text) to anon, authenticated, service_role;
grant execute on function public.set_account_role(uuid, text, text) to service_role;
