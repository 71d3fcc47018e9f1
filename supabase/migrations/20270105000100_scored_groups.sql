-- A group counts when its guide has scored it, not only once the training is finished: the guide's device may be lost
-- before that. Every score, like every scored end, brings the one record of its training up to date.

-- Scores from before this have no record: they came into the history with the end of their training, if it had one.
create function private.is_scored(p_event public.cloud_room_events) returns boolean
language sql immutable set search_path = '' as $$
  select p_event.sender_role = 'therapist' and (
    p_event.record_id is not null
    or (p_event.event_type = 'training.end' and p_event.payload->'groupScores'->0 is not null)
  );
$$;

-- A score names the start of its training: it may have waited for a line while the guide opened another.
create function private.training_of(p_event public.cloud_room_events) returns text
language sql stable set search_path = '' as $$
  select coalesce(
    (p_event.payload->>'startedAt') || ' ' || (p_event.payload->>'moduleId'),
    private.open_training(p_event.room_id, p_event.seq)
  );
$$;

create or replace function private.cloud_room_events_number() returns trigger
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

drop index public.cloud_room_events_ends_idx;
create index cloud_room_events_scores_idx on public.cloud_room_events (room_id)
  where event_type in ('therapist.score', 'training.end');

-- Of all that was scored for one record the newest counts, for the day of the first. `is_filed`: the history has the
-- record, with older scores; whoever brings the new ones deletes it first.
-- Plain SQL, planned anew each time: a plan from when a clinic had no rooms yet would read everything.
create or replace function public.find_missing_room_results(p_patient_user_id uuid)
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
  private.is_scored(public.cloud_room_events), private.training_of(public.cloud_room_events)
from public, anon, authenticated;
