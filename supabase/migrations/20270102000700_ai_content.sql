-- Generated practice items. Learners see them only after an administrator approved them.

create table public.ai_generated_content (
  id uuid primary key default gen_random_uuid(),
  module text not null check (
    module in ('fillblank', 'repetition', 'sentence', 'sentenceComprehension', 'functionalListening', 'reading')
  ),
  level integer not null check (level between 1 and 5),
  content jsonb not null,
  status text not null default 'pending' check (status in ('pending', 'approved', 'rejected')),
  reviewed_at timestamptz,
  reviewed_by uuid references auth.users (id) on delete set null,
  reviewer_note text,
  created_at timestamptz not null default now()
);
create index ai_generated_content_module_idx on public.ai_generated_content (module, status, created_at desc);

alter table public.ai_generated_content enable row level security;
revoke all on public.ai_generated_content from anon, authenticated;
grant all on public.ai_generated_content to service_role;
grant select, insert, update, delete on public.ai_generated_content to authenticated;

create policy ai_generated_content_read on public.ai_generated_content for select to authenticated
  using (status = 'approved' or (select private.is_admin()));
create policy ai_generated_content_insert on public.ai_generated_content for insert to authenticated
  with check ((select private.is_admin()));
create policy ai_generated_content_update on public.ai_generated_content for update to authenticated
  using ((select private.is_admin())) with check ((select private.is_admin()));
create policy ai_generated_content_delete on public.ai_generated_content for delete to authenticated
  using ((select private.is_admin()));
