-- Learners type their guide's number on phones, as they heard it: th001 is TH001.
create or replace function public.find_guide_by_employee_id(p_employee_id text)
returns table (id uuid, user_id uuid, name text)
language sql stable security definer set search_path = '' as $$
  select t.id, t.user_id, coalesce(nullif(p.name, ''), t.name)
    from public.therapists t
    left join public.profiles p on p.id = t.user_id
   where lower(t.employee_id) = lower(btrim(p_employee_id)) and t.employee_id <> '' and t.status = 'active'
   order by t.employee_id = btrim(p_employee_id) desc
   limit 1;
$$;
