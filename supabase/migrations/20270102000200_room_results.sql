-- What a guide has scored in a room comes into the learner's history, whichever of the learner's devices looks first.
-- A group counts when its guide has scored it, not only once the training is finished: the guide's device may be lost
-- before that. Every score, like every scored end, brings the one record of its training up to date.

-- The oldest scores name no record: they came into the history with the end of their training, if it had one.
create function private.is_scored(p_event public.cloud_room_events) returns boolean
language sql immutable set search_path = '' as $$
  select p_event.sender_role = 'therapist' and (
    p_event.record_id is not null
    or (p_event.event_type = 'training.end' and p_event.payload->'groupScores'->0 is not null)
  );
$$;

-- The oldest ends name none either, and keep what follows from their own id.
create function private.record_of_end(p_end public.cloud_room_events) returns uuid
language sql immutable set search_path = '' as $$
  select coalesce(
    p_end.record_id,
    substring(p_end.client_event_id from '[0-9a-f]{8}(?:-[0-9a-f]{4}){3}-[0-9a-f]{12}$')::uuid,
    p_end.id
  );
$$;

-- Which training was open before an event: all its groups are opened with the time of its start. A guide may also
-- choose another exercise for the next group: that is another training, so that the last one keeps its record.
create function private.open_training(p_room uuid, p_before bigint) returns text
language sql stable set search_path = '' as $$
  select payload->>'startedAt' || ' ' || coalesce(payload->>'moduleId', '')
    from public.cloud_room_events
   where room_id = p_room and seq < p_before and event_type = 'training.open'
   order by seq desc
   limit 1;
$$;

-- A score names the start of its training: it may have waited for a line while the guide opened another.
create function private.training_of(p_event public.cloud_room_events) returns text
language sql stable set search_path = '' as $$
  select coalesce(
    (p_event.payload->>'startedAt') || ' ' || (p_event.payload->>'moduleId'),
    private.open_training(p_event.room_id, p_event.seq)
  );
$$;

-- The room's row stays locked until commit, so numbers become visible in their order and without gaps. With a
-- sequence, a reader who has seen 8 would never ask for a 7 that was committed later.
create function private.cloud_room_events_number() returns trigger
language plpgsql security definer set search_path = '' as $$
declare
  v_named uuid;
begin
  new.stored_at := now();
  new.record_id := null;
  update public.cloud_rooms set event_seq = event_seq + 1 where id = new.room_id returning event_seq into new.seq;
  if private.is_scored(new) or (new.event_type = 'therapist.score' and new.sender_role = 'therapist') then
    v_named := private.record_of_end(new);
    select private.record_of_end(e) into new.record_id
      from public.cloud_room_events e
     where e.room_id = new.room_id
       and e.event_type in ('therapist.score', 'training.end')
       and private.is_scored(e)
       and private.training_of(e) = private.training_of(new)
     order by e.seq desc
     limit 1;
    if new.record_id is null then
      -- The guide's device names the event, and a record of that name may be another guide's: the learner's device would
      -- replace it.
      select case when exists (select 1 from public.aphasia_training_history where id = v_named)
                  then gen_random_uuid() else v_named end
        into new.record_id;
    end if;
  end if;
  return new;
end;
$$;
create trigger cloud_room_events_number before insert on public.cloud_room_events
  for each row execute function private.cloud_room_events_number();

-- Of all that was scored for one record the newest counts, for the day of the first. `is_filed`: the history has the
-- record, with older scores; whoever brings the new ones deletes it first.
-- Plain SQL, planned anew each time: a plan from when a clinic had no rooms yet would read everything.
create function public.find_missing_room_results(p_patient_user_id uuid)
returns table (room_id uuid, client_event_id text, record_id uuid, ended_at timestamptz, is_filed boolean)
language sql stable security definer set search_path = '' as $$
  select newest.room_id, newest.client_event_id, newest.record, newest.first_ended_at, h.id is not null
    from (
      select distinct on (scored.record) scored.*,
             min(scored.ended_at) over (partition by scored.record) as first_ended_at
        from (
          select e.room_id, e.client_event_id, e.seq, e.record_id,
                 coalesce(e.payload->'endedAt', e.payload->'submittedAt') as time_sent,
                 private.record_of_end(e) as record,
                 coalesce(e.stored_at, e.created_at) as ended_at
            from public.cloud_rooms r
            join public.cloud_room_events e
              on e.room_id = r.id and e.event_type in ('therapist.score', 'training.end')
           where r.patient_id = p_patient_user_id
             and r.patient_id = (select auth.uid())
             and private.is_scored(e)
        ) scored
       order by scored.record, scored.seq desc
    ) newest
    left join public.aphasia_training_history h on h.id = newest.record
   where (
       h.id is null
       -- The record names the time of what it was made from.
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
  private.is_scored(public.cloud_room_events),
  private.record_of_end(public.cloud_room_events),
  private.open_training(uuid, bigint),
  private.training_of(public.cloud_room_events),
  private.cloud_room_events_number(),
  public.find_missing_room_results(uuid)
from public, anon, authenticated;
grant execute on function public.find_missing_room_results(uuid) to authenticated;
