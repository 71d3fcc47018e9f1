-- A learner is offered a room that has ended while its guide is still in it: not one of a guide who has lost the right
-- to this learner, and could do nothing there.
create function public.is_my_guide(p_guide uuid) returns boolean
language sql stable security definer set search_path = '' as $$
  select (select auth.uid()) in (select private.learners_of(p_guide));
$$;
revoke execute on function public.is_my_guide(uuid) from public, anon, authenticated;
grant execute on function public.is_my_guide(uuid) to authenticated;
