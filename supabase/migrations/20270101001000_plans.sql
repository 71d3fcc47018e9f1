-- Weekly training plans, made for a learner and approved by the guide.

create table public.aphasia_training_plans (
  id uuid primary key default gen_random_uuid(),
  user_id uuid not null references auth.users (id) on delete cascade,
  week_start date not null,
  plan_data jsonb not null default '{}',
  ai_report text,
  therapist_notes text,
  cognitive_profile jsonb,
  approval_status text not null default 'pending' check (
    approval_status in ('pending', 'auto_approved', 'approved', 'therapist_modified', 'rejected')
  ),
  therapist_id uuid
    constraint aphasia_training_plans_therapist_id_fkey references auth.users (id) on delete set null,
  approved_at timestamptz,
  created_at timestamptz not null default now(),
  updated_at timestamptz not null default now(),
  unique (user_id, week_start)
);

alter table public.aphasia_training_plans enable row level security;
revoke all on public.aphasia_training_plans from anon, authenticated;
grant all on public.aphasia_training_plans to service_role;
grant select, insert, update, delete on public.aphasia_training_plans to authenticated;

create policy aphasia_training_plans_read on public.aphasia_training_plans for select to authenticated using (
  user_id = (select auth.uid())
  or (select private.is_admin())
  or user_id in (select private.guided_learners())
);
create policy aphasia_training_plans_insert on public.aphasia_training_plans for insert to authenticated
  with check (user_id = (select auth.uid()) or user_id in (select private.guided_learners()));
create policy aphasia_training_plans_update on public.aphasia_training_plans for update to authenticated
  using (user_id = (select auth.uid()) or user_id in (select private.guided_learners()))
  with check (user_id = (select auth.uid()) or user_id in (select private.guided_learners()));
create policy aphasia_training_plans_delete on public.aphasia_training_plans for delete to authenticated
  using (user_id = (select auth.uid()) or user_id in (select private.guided_learners()));

-- ── Whose advice it is ──────────────────────────────────────────────────
-- The triggers run in the order of their names.

-- Advice stands under the name of whoever wrote it: a stand-in's under the stand-in's, in a plan of their own making,
-- too. Learners hand advice on from one plan to the next, and name its writer themselves.
create function private.plans_name_adviser() returns trigger
language plpgsql set search_path = '' as $$
begin
  if auth.uid() <> new.user_id and (
    (new.therapist_notes <> '' and new.therapist_notes is distinct from old.therapist_notes)
    or (new.therapist_id is not null and new.therapist_id is distinct from old.therapist_id)
  ) then
    new.therapist_id := auth.uid();
  end if;
  return new;
end;
$$;
create trigger plans_name_adviser before insert or update on public.aphasia_training_plans
  for each row execute function private.plans_name_adviser();

-- A relation names a guide by therapists.id, and the client passes on what it found there.
create function private.plans_store_guide_user_id() returns trigger
language plpgsql security definer set search_path = '' as $$
begin
  new.therapist_id := coalesce(
    (select t.user_id from public.therapists t where t.id = new.therapist_id), new.therapist_id
  );
  return new;
end;
$$;
create trigger plans_store_guide_user_id before insert or update of therapist_id on public.aphasia_training_plans
  for each row execute function private.plans_store_guide_user_id();

-- Learners may name a guide of theirs as the writer, or whom one of their plans names already; any other name is left
-- out, and the plan is saved.
create function private.plans_vet_adviser() returns trigger
language plpgsql set search_path = '' as $$
begin
  -- An upsert passes here as an insert first, without the old row: so all plans are asked, not the old name.
  if auth.uid() = new.user_id
    and new.therapist_id not in (select private.own_guides())
    and not exists (
      select 1 from public.aphasia_training_plans where user_id = new.user_id and therapist_id = new.therapist_id
    )
  then
    new.therapist_id := null;
  end if;
  return new;
end;
$$;
create trigger plans_vet_adviser before insert or update of therapist_id on public.aphasia_training_plans
  for each row execute function private.plans_vet_adviser();

revoke execute on function
  private.plans_name_adviser(), private.plans_store_guide_user_id(), private.plans_vet_adviser()
from public, anon, authenticated;

-- ── A guide's list ──────────────────────────────────────────────────────

-- The figures of a guide's whole list of learners in one call: hundreds of ids don't fit into an address.
-- The caller names its own day, since a plan's days are the device's and this clock runs in UTC.
-- A learner who named a guide at sign-up stands in that guide's list like one whom an administrator bound: until then
-- nobody would see the plan that waits for approval.
create function public.get_guide_learner_overview(p_today date default current_date)
returns table (
  patient_user_id uuid, total_sessions bigint, last_training_date timestamptz, plan_status text
)
language plpgsql stable security definer set search_path = '' as $$
declare
  v_guide_user_id uuid := (select auth.uid());
  v_guide_id uuid := (select t.id from public.therapists t where t.user_id = v_guide_user_id);
begin
  return query
  with learners as (
    select guided.id, greatest(
        (select max(a.updated_at) from public.therapist_patient_access a
          where a.patient_user_id = guided.id and a.app_id = 'aphasia'
            and a.therapist_user_id = v_guide_user_id),
        (select max(r.created_at) from public.patient_therapist_relations r
          where r.patient_id = guided.id and r.status = 'active'
            and r.therapist_id in (v_guide_user_id, v_guide_id))
      ) as linked_at
      from private.guided_learners() as guided (id)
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
   order by l.linked_at desc, l.id;
end;
$$;
revoke execute on function public.get_guide_learner_overview(date) from public, anon, authenticated;
grant execute on function public.get_guide_learner_overview(date) to authenticated;
