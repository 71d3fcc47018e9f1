-- Advice stands under the name of whoever wrote it: a stand-in's under the stand-in's, in a plan of their own making, too.
-- Learners hand advice on from one plan to the next, and name its writer themselves.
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
revoke execute on function private.plans_name_adviser() from public, anon, authenticated;
create trigger plans_name_adviser before insert or update on public.aphasia_training_plans
  for each row execute function private.plans_name_adviser();
