-- Whoever hasn't said it was stored as a man.
alter table public.profiles alter column gender drop default;
