-- Whoever leaves the clinic must be able to go before somebody else is there: without a guide named, a learner's
-- binding ends, and with it all that the former guide could read.
create or replace function public.admin_set_patient_app_therapist(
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
