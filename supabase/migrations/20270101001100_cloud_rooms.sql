-- Cloud rooms: a guide and a learner practise together on two devices.

create table public.cloud_rooms (
  id uuid primary key default gen_random_uuid(),
  app_id text not null default 'aphasia',
  patient_id uuid not null references auth.users (id) on delete cascade,
  therapist_id uuid not null references auth.users (id) on delete cascade,
  status text not null default 'waiting' check (status in ('waiting', 'active', 'paused', 'ended')),
  current_view text,
  control_owner text,
  current_session jsonb,
  started_at timestamptz,
  ended_at timestamptz,
  event_seq bigint not null default 0,
  created_at timestamptz not null default now()
);
create index cloud_rooms_patient_id_idx on public.cloud_rooms (patient_id, app_id, created_at desc);
create index cloud_rooms_therapist_id_idx on public.cloud_rooms (therapist_id);

create table public.cloud_room_events (
  id uuid primary key default gen_random_uuid(),
  room_id uuid not null references public.cloud_rooms (id) on delete cascade,
  seq bigint not null,
  client_event_id text not null unique,
  session_id text not null default '',
  device_session_id text not null default '',
  sender_id uuid not null references auth.users (id) on delete cascade,
  sender_role text not null check (sender_role in ('therapist', 'patient')),
  event_type text not null,
  payload jsonb not null default '{}',
  created_at timestamptz not null default now(),
  -- When the backend got it: the sender's clock may be a day off.
  stored_at timestamptz,
  -- The record in the learner's history that a score belongs to.
  record_id uuid,
  unique (room_id, seq)
);
create index cloud_room_events_scores_idx on public.cloud_room_events (room_id)
  where event_type in ('therapist.score', 'training.end');

create table public.cloud_audio_index (
  id uuid primary key default gen_random_uuid(),
  room_id uuid not null references public.cloud_rooms (id) on delete cascade,
  patient_id uuid not null references auth.users (id) on delete cascade,
  uploaded_by uuid not null references auth.users (id) on delete cascade,
  app_id text not null,
  module_or_game_id text not null,
  storage_path text not null,
  mime_type text not null,
  item_id text,
  duration_ms numeric not null default 0,
  created_at timestamptz not null default now()
);
create index cloud_audio_index_room_id_idx on public.cloud_audio_index (room_id);

-- ── Who is in a room ────────────────────────────────────────────────────
-- Whoever no longer guides a learner has no part in their earlier rooms: not in what happened there, and not in what
-- could still be sent.

create function private.in_room(p_room uuid) returns boolean
language plpgsql stable security definer set search_path = '' as $$
begin
  return exists (
    select 1 from public.cloud_rooms r
     where r.id = p_room
       and (r.patient_id = (select auth.uid())
         or (r.therapist_id = (select auth.uid()) and private.is_guide_of(r.patient_id)))
  );
end;
$$;

-- Recordings lie under aphasia/<room>/<learner>/. Compared as text, since a path may hold anything.
create function private.in_room_folder(p_path text) returns boolean
language plpgsql stable security definer set search_path = '' as $$
declare
  v_folder text[] := storage.foldername(p_path);
begin
  -- The caller's rooms are found by an index, a path's text isn't.
  return exists (
    select 1 from public.cloud_rooms r
     where (r.patient_id = (select auth.uid()) or r.therapist_id = (select auth.uid()))
       and r.id::text = v_folder[2] and r.patient_id::text = v_folder[3] and private.in_room(r.id)
  );
end;
$$;

-- What a client may change in a room: its progress, never its people or the count of its events.
create function private.cloud_rooms_guard() returns trigger
language plpgsql set search_path = '' as $$
begin
  if current_user = 'authenticated' and
    (new.id, new.app_id, new.patient_id, new.therapist_id, new.current_view, new.control_owner, new.event_seq,
     new.created_at) is distinct from
    (old.id, old.app_id, old.patient_id, old.therapist_id, old.current_view, old.control_owner, old.event_seq,
     old.created_at)
  then
    raise exception 'this part of a room cannot be changed' using errcode = '42501';
  end if;
  return new;
end;
$$;
create trigger cloud_rooms_guard before update on public.cloud_rooms
  for each row execute function private.cloud_rooms_guard();

revoke execute on function private.cloud_rooms_guard(), private.in_room(uuid), private.in_room_folder(text)
from public, anon, authenticated;
grant execute on function private.in_room(uuid), private.in_room_folder(text) to authenticated, service_role;

-- ── Row rules ───────────────────────────────────────────────────────────

alter table public.cloud_rooms enable row level security;
alter table public.cloud_room_events enable row level security;
alter table public.cloud_audio_index enable row level security;
revoke all on public.cloud_rooms, public.cloud_room_events, public.cloud_audio_index from anon, authenticated;
grant all on public.cloud_rooms, public.cloud_room_events, public.cloud_audio_index to service_role;
grant select, insert, update on public.cloud_rooms to authenticated;
grant select, insert on public.cloud_room_events, public.cloud_audio_index to authenticated;

-- The rules further down read cloud_rooms as the caller, who sees the own rooms and no other.
create policy cloud_rooms_read on public.cloud_rooms for select to authenticated using (
  patient_id = (select auth.uid())
  or (therapist_id = (select auth.uid()) and patient_id in (select private.guided_learners()))
);
create policy cloud_rooms_insert on public.cloud_rooms for insert to authenticated with check (
  therapist_id = (select auth.uid())
  and patient_id in (select private.guided_learners())
  and status = 'waiting'
  and event_seq = 0
);
create policy cloud_rooms_update on public.cloud_rooms for update to authenticated
  using (therapist_id = (select auth.uid()) and patient_id in (select private.guided_learners()))
  with check (therapist_id = (select auth.uid()));

-- A room's events are read by the hundred: this way the guide's learners are looked up once, not for every row.
create policy cloud_room_events_read on public.cloud_room_events for select to authenticated
  using (exists (select 1 from public.cloud_rooms r where r.id = room_id));
create policy cloud_room_events_insert on public.cloud_room_events for insert to authenticated with check (
  sender_id = (select auth.uid())
  and sender_id = (
    select case sender_role when 'therapist' then r.therapist_id else r.patient_id end
      from public.cloud_rooms r where r.id = room_id
  )
);

create policy cloud_audio_index_read on public.cloud_audio_index for select to authenticated
  using (private.in_room(room_id));
create policy cloud_audio_index_insert on public.cloud_audio_index for insert to authenticated with check (
  uploaded_by = (select auth.uid())
  and patient_id = (select r.patient_id from public.cloud_rooms r where r.id = room_id)
);

-- ── The end of a guide's right ──────────────────────────────────────────
-- A room ends with it: the learner would otherwise go in and wait there alone.

create function private.end_former_rooms() returns trigger
language plpgsql security definer set search_path = '' as $$
begin
  update public.cloud_rooms set status = 'ended', ended_at = now()
   where status <> 'ended'
     and (therapist_id, patient_id) not in (
       select guide.id, private.learners_of(guide.id)
         from (select distinct therapist_id as id from public.cloud_rooms where status <> 'ended') guide
     );
  return null;
end;
$$;
revoke execute on function private.end_former_rooms() from public, anon, authenticated;

create trigger end_former_rooms after update or delete on public.patient_therapist_relations
  for each statement execute function private.end_former_rooms();
create trigger end_former_rooms after update or delete on public.therapist_patient_access
  for each statement execute function private.end_former_rooms();
create trigger end_former_rooms after update or delete on public.therapists
  for each statement execute function private.end_former_rooms();

-- ── Recordings ──────────────────────────────────────────────────────────

insert into storage.buckets (id, name, public) values ('cloud-audio', 'cloud-audio', false)
on conflict (id) do nothing;

create policy cloud_audio_insert on storage.objects for insert to authenticated
  with check (bucket_id = 'cloud-audio' and private.in_room_folder(name));
create policy cloud_audio_read on storage.objects for select to authenticated
  using (bucket_id = 'cloud-audio' and private.in_room_folder(name));

-- ── Realtime ────────────────────────────────────────────────────────────
-- The room's private channel is for its guide and its learner: to join and listen (select), to send (insert).

create policy cloud_room_channel_read on realtime.messages for select to authenticated
  using (exists (select 1 from public.cloud_rooms r where 'cloud-room:' || r.id = (select realtime.topic())));
create policy cloud_room_channel_write on realtime.messages for insert to authenticated
  with check (exists (select 1 from public.cloud_rooms r where 'cloud-room:' || r.id = (select realtime.topic())));

alter publication supabase_realtime add table public.cloud_room_events;
