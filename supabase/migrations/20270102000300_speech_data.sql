-- Speech samples, mirrored from the device. patient_id is text, because an administrator may also mirror
-- samples of accounts that exist only on a device.

create table public.aphasia_speech_records (
  id uuid primary key,
  patient_id text not null,
  session_id text,
  data_tier text,
  stimulus_id text,
  concept_id text,
  task_type text,
  task_format text,
  target_response text,
  asr_transcript text,
  asr_engine text,
  response_status text,
  error_type text,
  error_source text,
  raw_audio_url text,
  linked_assessment_id text,
  anchor_version text,
  schema_version text,
  difficulty_level numeric,
  attempt_index numeric,
  response_time_ms numeric,
  hint_used boolean,
  session_context jsonb,
  audio_quality jsonb,
  collected_at timestamptz not null default now()
);
create index aphasia_speech_records_patient_id_idx on public.aphasia_speech_records (patient_id);
create index aphasia_speech_records_collected_at_idx on public.aphasia_speech_records (collected_at desc);

alter table public.aphasia_speech_records enable row level security;
revoke all on public.aphasia_speech_records from anon, authenticated;
grant all on public.aphasia_speech_records to service_role;
grant select, insert, update on public.aphasia_speech_records to authenticated;

create policy aphasia_speech_records_read on public.aphasia_speech_records for select to authenticated
  using (patient_id = (select auth.uid())::text or (select private.is_admin()));
create policy aphasia_speech_records_insert on public.aphasia_speech_records for insert to authenticated
  with check (patient_id = (select auth.uid())::text or (select private.is_admin()));
create policy aphasia_speech_records_update on public.aphasia_speech_records for update to authenticated
  using (patient_id = (select auth.uid())::text or (select private.is_admin()))
  with check (patient_id = (select auth.uid())::text or (select private.is_admin()));
