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
revoke execute on function private.plans_store_guide_user_id() from public, anon, authenticated;

create trigger plans_store_guide_user_id before insert or update of therapist_id on public.aphasia_training_plans
  for each row execute function private.plans_store_guide_user_id();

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
