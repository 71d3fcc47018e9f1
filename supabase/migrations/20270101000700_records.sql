-- Practice background, assessments and the training history.

create table public.medical_records (
  id uuid primary key default gen_random_uuid(),
  user_id uuid not null references public.profiles (id) on delete cascade,
  clinical_diagnosis text not null default '',
  onset_date text not null default '',
  education text not null default '',
  dialect text not null default '',
  diagnosis text not null default '',
  paralysis_side text not null default '',
  brunnstrom text not null default '',
  adl_score text not null default '',
  sensory_impairment text not null default '',
  swallowing_disorder text not null default '',
  oral_apraxia text not null default '',
  past_history text not null default '',
  other_info text not null default '',
  created_at timestamptz not null default now()
);
create index medical_records_user_id_idx on public.medical_records (user_id, created_at desc);

create table public.aphasia_assessment_records (
  id uuid primary key default gen_random_uuid(),
  user_id uuid not null references public.profiles (id) on delete cascade,
  date timestamptz not null default now(),
  content text not null default '',
  images jsonb not null default '[]',
  assessment_id text,
  assessment_data jsonb
);
create index aphasia_assessment_records_user_id_idx on public.aphasia_assessment_records (user_id, date desc);
create index aphasia_assessment_records_assessment_id_idx on public.aphasia_assessment_records (assessment_id);

-- The key goes to the account, not to the profile: a learner whose profile was refused still keeps every training.
create table public.aphasia_training_history (
  id uuid primary key default gen_random_uuid(),
  user_id uuid not null references auth.users (id) on delete cascade,
  module text not null,
  total_score numeric not null default 0,
  accuracy numeric not null default 0,
  fluency numeric not null default 0,
  completeness numeric not null default 0,
  details jsonb not null default '[]',
  date timestamptz not null default now(),
  difficulty_level numeric,
  duration_seconds numeric,
  language text,
  session_id text,
  adaptive_decision jsonb,
  error_dimensions jsonb
);
create index aphasia_training_history_user_id_idx on public.aphasia_training_history (user_id, date desc);

-- Rooms keep what happened in them: without this a cleared history would fill again.
create table private.history_clearings (
  user_id uuid primary key references auth.users (id) on delete cascade,
  cleared_at timestamptz not null
);
revoke all on private.history_clearings from public, anon, authenticated;

alter table public.medical_records enable row level security;
alter table public.aphasia_assessment_records enable row level security;
alter table public.aphasia_training_history enable row level security;
revoke all on public.medical_records, public.aphasia_assessment_records, public.aphasia_training_history
  from anon, authenticated;
grant all on public.medical_records, public.aphasia_assessment_records, public.aphasia_training_history
  to service_role;
grant select, insert, delete on public.medical_records, public.aphasia_training_history to authenticated;
grant select, insert, update, delete on public.aphasia_assessment_records to authenticated;

create policy medical_records_read on public.medical_records for select to authenticated using (
  user_id = (select auth.uid())
  or (select private.is_admin())
  or user_id in (select private.guided_learners())
  or user_id in (select private.family_learners())
);
create policy medical_records_insert on public.medical_records for insert to authenticated
  with check (user_id = (select auth.uid()) or user_id in (select private.family_learners()));
create policy medical_records_delete on public.medical_records for delete to authenticated
  using (user_id = (select auth.uid()) or user_id in (select private.family_learners()));

create policy aphasia_assessment_records_read on public.aphasia_assessment_records
  for select to authenticated using (
    user_id = (select auth.uid())
    or (select private.is_admin())
    or user_id in (select private.guided_learners())
    or user_id in (select private.family_learners())
  );
create policy aphasia_assessment_records_insert on public.aphasia_assessment_records
  for insert to authenticated
  with check (user_id = (select auth.uid()) or user_id in (select private.family_learners()));
create policy aphasia_assessment_records_update on public.aphasia_assessment_records
  for update to authenticated
  using (user_id = (select auth.uid())) with check (user_id = (select auth.uid()));
create policy aphasia_assessment_records_delete on public.aphasia_assessment_records
  for delete to authenticated
  using (user_id = (select auth.uid()) or user_id in (select private.family_learners()));

create policy aphasia_training_history_read on public.aphasia_training_history
  for select to authenticated using (
    user_id = (select auth.uid())
    or (select private.is_admin())
    or user_id in (select private.guided_learners())
    or user_id in (select private.family_learners())
  );
create policy aphasia_training_history_insert on public.aphasia_training_history
  for insert to authenticated with check (user_id = (select auth.uid()));
create policy aphasia_training_history_delete on public.aphasia_training_history
  for delete to authenticated using (user_id = (select auth.uid()));

create function public.clear_training_history() returns void
language plpgsql security definer set search_path = '' as $$
begin
  delete from public.aphasia_training_history where user_id = (select auth.uid());
  insert into private.history_clearings (user_id, cleared_at) values ((select auth.uid()), now())
  on conflict (user_id) do update set cleared_at = excluded.cleared_at;
end;
$$;
revoke execute on function public.clear_training_history() from public, anon, authenticated;
grant execute on function public.clear_training_history() to authenticated;
