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
  unique (room_id, seq)
);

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

-- ── Order of events ─────────────────────────────────────────────────────
-- The room's row stays locked until commit, so numbers become visible in their order and without gaps. With a
-- sequence, a reader who has seen 8 would never ask for a 7 that was committed later.

create function private.cloud_room_events_number() returns trigger
language plpgsql security definer set search_path = '' as $$
begin
  update public.cloud_rooms set event_seq = event_seq + 1 where id = new.room_id returning event_seq into new.seq;
  return new;
end;
$$;
create trigger cloud_room_events_number before insert on public.cloud_room_events
  for each row execute function private.cloud_room_events_number();

-- ── Who is in a room ────────────────────────────────────────────────────

create function private.in_room(p_room uuid) returns boolean
language plpgsql stable security definer set search_path = '' as $$
begin
  return exists (
    select 1 from public.cloud_rooms where id = p_room and (select auth.uid()) in (patient_id, therapist_id)
  );
end;
$$;

-- Recordings lie under aphasia/<room>/<learner>/. Compared as text, since a path may hold anything.
create function private.in_room_folder(p_path text) returns boolean
language plpgsql stable security definer set search_path = '' as $$
declare
  v_folder text[] := storage.foldername(p_path);
begin
  return exists (
    select 1 from public.cloud_rooms
     where (patient_id = (select auth.uid()) or therapist_id = (select auth.uid()))
       and id::text = v_folder[2] and patient_id::text = v_folder[3]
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

revoke execute on function
  private.cloud_room_events_number(), private.cloud_rooms_guard(), private.in_room(uuid), private.in_room_folder(text)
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
create policy cloud_rooms_read on public.cloud_rooms for select to authenticated
  using (patient_id = (select auth.uid()) or therapist_id = (select auth.uid()));
create policy cloud_rooms_insert on public.cloud_rooms for insert to authenticated with check (
  therapist_id = (select auth.uid())
  and patient_id in (select private.guided_learners())
  and status = 'waiting'
  and event_seq = 0
);
create policy cloud_rooms_update on public.cloud_rooms for update to authenticated
  using (therapist_id = (select auth.uid())) with check (therapist_id = (select auth.uid()));

create policy cloud_room_events_read on public.cloud_room_events for select to authenticated
  using (private.in_room(room_id));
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

-- Learners see the names of their rooms' guides, too.
create or replace function private.own_guides() returns setof uuid
language sql stable security definer set search_path = '' as $$
  select coalesce(t.user_id, r.therapist_id)
    from public.patient_therapist_relations r
    left join public.therapists t on t.id = r.therapist_id
   where r.patient_id = (select auth.uid()) and r.status = 'active'
  union
  select therapist_user_id from public.therapist_patient_access where patient_user_id = (select auth.uid())
  union
  select therapist_id from public.cloud_rooms where patient_id = (select auth.uid());
$$;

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
