-- The figures of a guide's whole list of learners in one call: hundreds of ids don't fit into an address.
-- The caller names its own day, since a plan's days are the device's and this clock runs in UTC.

create function public.get_guide_learner_overview(p_today date default current_date)
returns table (
  patient_user_id uuid, total_sessions bigint, last_training_date timestamptz, plan_status text
)
language plpgsql stable security definer set search_path = '' as $$
begin
  return query
  with learners as (
    select a.patient_user_id as id, max(a.updated_at) as bound_at
      from public.therapist_patient_access a
     where a.therapist_user_id = private.active_guide_user_id((select auth.uid())) and a.app_id = 'aphasia'
     group by a.patient_user_id
  )
  select l.id, history.sessions, history.newest, plan.approval_status
    from learners l
    cross join lateral (
      select count(*) as sessions, max(h.date) as newest
        from public.aphasia_training_history h where h.user_id = l.id
    ) history
    left join lateral (
      select p.approval_status
        from public.aphasia_training_plans p
       where p.user_id = l.id and p.week_start between p_today - 6 and p_today
       order by p.created_at desc
       limit 1
    ) plan on true
   order by l.bound_at desc, l.id;
end;
$$;
revoke execute on function public.get_guide_learner_overview(date) from public, anon, authenticated;
grant execute on function public.get_guide_learner_overview(date) to authenticated;
