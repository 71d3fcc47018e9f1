-- Which legal texts an account accepted, and when.

create table public.user_legal_consents (
  id uuid primary key default gen_random_uuid(),
  user_id uuid not null references auth.users (id) on delete cascade,
  source_app text not null,
  document_key text not null,
  document_version text not null,
  acceptance_method text not null,
  accepted_at timestamptz not null,
  page_url text,
  user_agent text,
  created_at timestamptz not null default now(),
  unique (user_id, source_app, document_key, document_version)
);

alter table public.user_legal_consents enable row level security;
revoke all on public.user_legal_consents from anon, authenticated;
grant all on public.user_legal_consents to service_role;
grant select, insert, update on public.user_legal_consents to authenticated;

create policy user_legal_consents_read on public.user_legal_consents for select to authenticated
  using (user_id = (select auth.uid()) or (select private.is_admin()));
create policy user_legal_consents_insert on public.user_legal_consents for insert to authenticated
  with check (user_id = (select auth.uid()));
create policy user_legal_consents_update on public.user_legal_consents for update to authenticated
  using (user_id = (select auth.uid())) with check (user_id = (select auth.uid()));
