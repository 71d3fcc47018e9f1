-- A guide who finishes a training again corrects its score: the learner's history keeps one record of it.

-- The record that an end brings into the history. Ends from before this have none here and keep what follows from their
-- own id.
alter table public.cloud_room_events add column record_id uuid;

create function private.record_of_end(p_end public.cloud_room_events) returns uuid
language sql immutable set search_path = '' as $$
  select coalesce(
    p_end.record_id,
    substring(p_end.client_event_id from '[0-9a-f]{8}(?:-[0-9a-f]{4}){3}-[0-9a-f]{12}$')::uuid,
    p_end.id
  );
$$;

-- Which training was open before an event: all its groups are opened with the time of its start. A guide may also choose
-- another exercise for the next group: that is another training, so that the last one keeps its record.
create function private.open_training(p_room uuid, p_before bigint) returns text
language sql stable set search_path = '' as $$
  select payload->>'startedAt' || ' ' || coalesce(payload->>'moduleId', '')
    from public.cloud_room_events
   where room_id = p_room and seq < p_before and event_type = 'training.open'
   order by seq desc
   limit 1;
$$;

create or replace function private.cloud_room_events_number() returns trigger
language plpgsql security definer set search_path = '' as $$
declare
  v_earlier public.cloud_room_events;
begin
  new.stored_at := now();
  new.record_id := null;
  update public.cloud_rooms set event_seq = event_seq + 1 where id = new.room_id returning event_seq into new.seq;
  if new.event_type = 'training.end' and new.sender_role = 'therapist' and new.payload->'groupScores'->0 is not null then
    select * into v_earlier
      from public.cloud_room_events
     where room_id = new.room_id
       and event_type = 'training.end'
       and sender_role = 'therapist'
       and payload->'groupScores'->0 is not null
     order by seq desc
     limit 1;
    if private.open_training(new.room_id, v_earlier.seq) = private.open_training(new.room_id, new.seq) then
      new.record_id := private.record_of_end(v_earlier);
    else
      new.record_id := private.record_of_end(new);
      -- The guide's device names the end, and a record of that name may be another guide's: the learner's device would
      -- replace it.
      if exists (select 1 from public.aphasia_training_history where id = new.record_id) then
        new.record_id := gen_random_uuid();
      end if;
    end if;
  end if;
  return new;
end;
$$;

drop function public.find_missing_room_results(uuid);

-- Of all ends with one record the newest counts, for the day of the first. `is_filed`: the history has the record, with
-- older scores; whoever brings the new ones deletes it first.
-- Plain SQL, planned anew each time: a plan from when a clinic had no rooms yet would read everything.
create function public.find_missing_room_results(p_patient_user_id uuid)
returns table (room_id uuid, client_event_id text, record_id uuid, ended_at timestamptz, is_filed boolean)
language sql stable security definer set search_path = '' as $$
  select newest.room_id, newest.client_event_id, newest.record, newest.first_ended_at, h.id is not null
    from (
      select distinct on (ended.record) ended.*,
             min(ended.ended_at) over (partition by ended.record) as first_ended_at
        from (
          select e.room_id, e.client_event_id, e.seq, e.record_id, e.payload->'endedAt' as time_sent,
                 private.record_of_end(e) as record,
                 coalesce(e.stored_at, e.created_at) as ended_at
            from public.cloud_rooms r
            join public.cloud_room_events e on e.room_id = r.id and e.event_type = 'training.end'
           where r.patient_id = p_patient_user_id
             and r.patient_id = (select auth.uid())
             and e.sender_role = 'therapist'
             and e.payload->'groupScores'->0 is not null
        ) ended
       order by ended.record, ended.seq desc
    ) newest
    left join public.aphasia_training_history h on h.id = newest.record
   where (
       h.id is null
       -- The record names the end that it was made from.
       or (newest.record_id is not null
           and jsonb_typeof(newest.time_sent) = 'string'
           and h.details->'metadata'->'endedAt' is distinct from newest.time_sent)
     )
     and not exists (
       select 1 from private.history_clearings c
        where c.user_id = p_patient_user_id and c.cleared_at >= newest.ended_at
     )
   order by newest.first_ended_at;
$$;

revoke execute on function
  private.record_of_end(public.cloud_room_events), private.open_training(uuid, bigint),
  public.find_missing_room_results(uuid)
from public, anon, authenticated;
grant execute on function public.find_missing_room_results(uuid) to authenticated;
