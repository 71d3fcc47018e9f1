-- After ten wrong codes none is compared any more, and the right one must not be called wrong: whoever knows a user name
-- can use them up.
create or replace function public.submit_password_reset_request(p_username text, p_id_number text) returns jsonb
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
