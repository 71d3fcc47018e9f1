-- Whoever writes to the backend can't do so in the name of what belongs to somebody else.

-- A guide's device names the ends it sends, and a record's id follows from that name. It must not be one that a history
-- has already: the learner's would give up another guide's scores for these.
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
      if exists (select 1 from public.aphasia_training_history where id = new.record_id) then
        new.record_id := gen_random_uuid();
      end if;
    end if;
  end if;
  return new;
end;
$$;

-- Guides write advice in their own name alone, in a plan of their own making, too.
create or replace function private.plans_name_adviser() returns trigger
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
create or replace trigger plans_name_adviser before insert or update on public.aphasia_training_plans
  for each row execute function private.plans_name_adviser();

-- A device whose clock ran ahead dated its trainings in the future, and the clearing that was concluded from them would
-- keep a room's scores out of the history until then.
update private.history_clearings set cleared_at = now() where cleared_at > now();
