-- Learners hand advice on from one plan to the next with its writer's name. They may name a guide of theirs, or whom one
-- of their plans names already; any other name is left out, and the plan is saved. By its own name this comes after the
-- trigger that turns the id of a guide's row into a user id.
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
revoke execute on function private.plans_vet_adviser() from public, anon, authenticated;
create trigger plans_vet_adviser before insert or update of therapist_id on public.aphasia_training_plans
  for each row execute function private.plans_vet_adviser();
