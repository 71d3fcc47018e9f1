-- What a guide has scored in a room comes into the learner's history, whichever of the learner's devices looks first.

-- When the backend got an event: the sender's clock may be a day off.
alter table public.cloud_room_events add column stored_at timestamptz;
create index cloud_room_events_ends_idx on public.cloud_room_events (room_id) where event_type = 'training.end';

create or replace function private.cloud_room_events_number() returns trigger
language plpgsql security definer set search_path = '' as $$
begin
  new.stored_at := now();
  update public.cloud_rooms set event_seq = event_seq + 1 where id = new.room_id returning event_seq into new.seq;
  return new;
end;
$$;

-- Rooms keep what happened in them: without this a cleared history would fill again.
create table private.history_clearings (
  user_id uuid primary key references auth.users (id) on delete cascade,
  cleared_at timestamptz not null
);
revoke all on private.history_clearings from public, anon, authenticated;

create function public.clear_training_history() returns void
language plpgsql security definer set search_path = '' as $$
begin
  delete from public.aphasia_training_history where user_id = (select auth.uid());
  insert into private.history_clearings (user_id, cleared_at) values ((select auth.uid()), now())
  on conflict (user_id) do update set cleared_at = excluded.cleared_at;
end;
$$;

-- The ends of trainings whose record is missing. The record's id follows from the end, so that the history takes it
-- once. A training can also end by itself: then it has no scores yet, and another end brings them.
-- Plain SQL, planned anew each time: a plan from when a clinic had no rooms yet would read everything.
create function public.find_missing_room_results(p_patient_user_id uuid)
returns table (room_id uuid, client_event_id text, record_id uuid, ended_at timestamptz)
language sql stable security definer set search_path = '' as $$
  select ended.*
    from (
      select e.room_id, e.client_event_id,
             coalesce(substring(e.client_event_id from '[0-9a-f]{8}(?:-[0-9a-f]{4}){3}-[0-9a-f]{12}$')::uuid, e.id)
               as record_id,
             coalesce(e.stored_at, e.created_at) as ended_at
        from public.cloud_rooms r
        join public.cloud_room_events e on e.room_id = r.id and e.event_type = 'training.end'
       where r.patient_id = p_patient_user_id
         and r.patient_id = (select auth.uid())
         and e.sender_role = 'therapist'
         and e.payload->'groupScores'->0 is not null
    ) ended
   where not exists (select 1 from public.aphasia_training_history h where h.id = ended.record_id)
     and not exists (
       select 1 from private.history_clearings c
        where c.user_id = p_patient_user_id and c.cleared_at >= ended.ended_at
     )
   order by ended.ended_at;
$$;

revoke execute on function public.clear_training_history(), public.find_missing_room_results(uuid)
from public, anon, authenticated;
grant execute on function public.clear_training_history(), public.find_missing_room_results(uuid) to authenticated;
