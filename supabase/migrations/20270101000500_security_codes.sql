-- The security code proves the owner of an account who has forgotten the password.

-- Two accounts may have the same code: a refused one would tell everybody that it exists.
-- The key is deferred because a trigger writes the code just before the profile row itself exists.
create table public.account_codes (
  user_id uuid primary key references public.profiles (id) on delete cascade deferrable initially deferred,
  id_number text not null
);

-- Wrong codes of the last hour. Nobody reads them but the function below.
create table private.wrong_account_codes (
  user_id uuid not null references public.profiles (id) on delete cascade,
  tried_at timestamptz not null default now()
);
create index wrong_account_codes_user_id_idx on private.wrong_account_codes (user_id, tried_at);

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

alter table public.account_codes enable row level security;
alter table private.wrong_account_codes enable row level security;
alter table public.password_reset_requests enable row level security;
revoke all on private.wrong_account_codes from public, anon, authenticated, service_role;
revoke all on public.account_codes, public.password_reset_requests from anon, authenticated;
grant all on public.account_codes, public.password_reset_requests to service_role;
grant select on public.account_codes, public.password_reset_requests to authenticated;

create policy account_codes_read on public.account_codes for select to authenticated
  using (user_id = (select auth.uid()));
create policy password_reset_requests_read on public.password_reset_requests for select to authenticated
  using ((select private.is_admin()));

-- Asked before sign-in. The user name may come in capitals, as phones begin it: a sign-in takes that, too.
-- After ten wrong codes none is compared any more, and the right one must not be called wrong: whoever knows a user
-- name can use them up.
create function public.submit_password_reset_request(p_username text, p_id_number text) returns jsonb
language plpgsql security definer set search_path = '' as $$
declare
  v_user_id uuid;
  v_wrong integer;
begin
  -- The exact spelling first, then the older account. The lock puts guesses at once in a row: each of them counts.
  select id, username into v_user_id, p_username from public.profiles
   where lower(username) = lower(btrim(p_username))
   order by username = btrim(p_username) desc, created_at, id
   limit 1 for no key update;
  if v_user_id is null then
    return jsonb_build_object('success', false, 'message', '未找到该用户名');
  end if;
  delete from private.wrong_account_codes where user_id = v_user_id and tried_at <= now() - interval '1 hour';
  select count(*) into v_wrong from private.wrong_account_codes where user_id = v_user_id;
  if v_wrong >= 10 then
    return jsonb_build_object('success', false, 'message', '尝试次数过多，请一小时后再试，或联系管理员');
  end if;
  if not exists (
    select 1 from public.account_codes where user_id = v_user_id and id_number = btrim(p_id_number)
  ) then
    insert into private.wrong_account_codes (user_id) values (v_user_id);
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

-- The operator's endpoints close a request before they set the password, and open it again when that fails.
create function public.close_password_reset(
  p_request_id uuid, p_user_id uuid, p_actor_user_id uuid, p_status text
)
returns boolean
language plpgsql security definer set search_path = '' as $$
declare
  v_user_id uuid;
begin
  if p_status is null or p_status not in ('approved', 'rejected') then
    raise exception 'a request closes as approved or rejected' using errcode = '22023';
  end if;
  update public.password_reset_requests set status = p_status, processed_at = now()
   where id = p_request_id and status = 'pending' and (p_user_id is null or user_id = p_user_id)
  returning user_id into v_user_id;
  if not found then
    return false;
  end if;
  insert into public.access_audit_logs (actor_user_id, target_user_id, action)
  values (p_actor_user_id, v_user_id, 'password_reset.' || p_status);
  return true;
end;
$$;

create function public.reopen_password_reset(p_request_id uuid, p_actor_user_id uuid) returns void
language plpgsql security definer set search_path = '' as $$
declare
  v_user_id uuid;
begin
  select user_id into v_user_id from public.password_reset_requests where id = p_request_id;
  begin
    update public.password_reset_requests set status = 'pending', processed_at = null where id = p_request_id;
  exception when unique_violation then
    null; -- The user asked anew in between; that request now stands for both.
  end;
  insert into public.access_audit_logs (actor_user_id, target_user_id, action)
  values (p_actor_user_id, v_user_id, 'password_reset.failed');
end;
$$;

revoke execute on function
  public.submit_password_reset_request(text, text),
  public.close_password_reset(uuid, uuid, uuid, text),
  public.reopen_password_reset(uuid, uuid)
from public, anon, authenticated;
grant execute on function public.submit_password_reset_request(text, text) to anon, authenticated, service_role;
grant execute on function
  public.close_password_reset(uuid, uuid, uuid, text),
  public.reopen_password_reset(uuid, uuid)
to service_role;
