-- What administrators decide, and how the operator's endpoints close a password-reset request.

create function private.require_admin() returns void
language plpgsql stable security definer set search_path = '' as $$
begin
  if not private.is_admin() then
    raise exception '仅限管理员操作' using errcode = '42501';
  end if;
end;
$$;

create function public.aphasia_get_all_patient_therapist_relations()
returns table (
  patient_id uuid, patient_name text, patient_username text,
  therapist_id uuid, therapist_name text, therapist_username text
)
language plpgsql stable security definer set search_path = '' as $$
begin
  perform private.require_admin();
  return query
    select r.patient_id, learner.name, learner.username,
           r.therapist_id, coalesce(nullif(guide.name, ''), t.name), guide.username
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
  if v_guide_user_id is null then
    raise exception '未找到该指导者';
  end if;

  insert into public.therapist_patient_access (patient_user_id, therapist_user_id, app_id, access_role)
  values (p_patient_user_id, v_guide_user_id, p_app_id, p_access_role)
  on conflict (patient_user_id, app_id, access_role) do update
    set therapist_user_id = excluded.therapist_user_id, updated_at = now();

  -- The room lobby and the plan approval go by relations, and a replaced guide must lose access.
  if p_app_id = 'aphasia' and p_access_role = 'primary' then
    v_relation_guide_id := coalesce(
      (select id from public.therapists where user_id = v_guide_user_id), v_guide_user_id
    );
    update public.patient_therapist_relations set status = 'removed'
     where patient_id = p_patient_user_id and status = 'active' and relation_type = 'primary'
       and therapist_id <> v_relation_guide_id;
    insert into public.patient_therapist_relations (patient_id, therapist_id, source, assigned_by)
    values (p_patient_user_id, v_relation_guide_id, 'admin', auth.uid())
    on conflict (patient_id, therapist_id) where status = 'active' do update
      set relation_type = 'primary', source = 'admin', assigned_by = excluded.assigned_by;
  end if;

  insert into public.access_audit_logs (actor_user_id, target_user_id, app_id, action)
  values (auth.uid(), p_patient_user_id, p_app_id, 'guide_binding.set');
end;
$$;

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
  private.require_admin(),
  public.aphasia_get_all_patient_therapist_relations(),
  public.get_access_center_therapist_patient_access_snapshot(integer),
  public.admin_set_patient_app_therapist(uuid, text, uuid, text),
  public.close_password_reset(uuid, uuid, uuid, text),
  public.reopen_password_reset(uuid, uuid)
from public, anon, authenticated;
grant execute on function
  public.aphasia_get_all_patient_therapist_relations(),
  public.get_access_center_therapist_patient_access_snapshot(integer),
  public.admin_set_patient_app_therapist(uuid, text, uuid, text)
to authenticated;
grant execute on function
  public.close_password_reset(uuid, uuid, uuid, text),
  public.reopen_password_reset(uuid, uuid)
to service_role;
