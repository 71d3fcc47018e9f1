-- What a hosted project's realtime service asks its database, and hears from it; and who must be asked again.
-- Runs with each new migration: a change here alone doesn't reach a database that exists.

-- The one clause that lets row rules speak: inside these functions the caller is the account, not the server.
create or replace function realtime.admits(p_user uuid, p_topic text) returns boolean
language plpgsql set role = authenticated as $$
begin
  perform set_config('request.jwt.claim.sub', p_user::text, true), set_config('realtime.topic', p_topic, true);
  -- Writing a row and getting it back asks both rules, to send and to listen. The exception undoes the row.
  insert into realtime.messages (topic, extension, private) values (p_topic, 'broadcast', true) returning topic into p_topic;
  raise exception 'admitted' using errcode = 'RT001';
exception
  when insufficient_privilege then return false;
  when sqlstate 'RT001' then return true;
end;
$$;

create or replace function realtime.may_read(p_user uuid, p_table regclass, p_id uuid) returns boolean
language plpgsql set role = authenticated as $$
declare
  v_found boolean;
begin
  perform set_config('request.jwt.claim.sub', p_user::text, true);
  execute format('select exists (select 1 from %s where id = $1)', p_table) into v_found using p_id;
  return v_found;
end;
$$;

-- What has happened in a room since, as everybody in it keeps asking.
create or replace function realtime.read_events(p_user uuid, p_room uuid, p_seq bigint, p_limit integer) returns text
language plpgsql set role = authenticated as $$
begin
  perform set_config('request.jwt.claim.sub', p_user::text, true);
  return (
    select coalesce(json_agg(e), '[]') from (
      select * from public.cloud_room_events where room_id = p_room and seq > p_seq order by seq limit p_limit
    ) e
  );
end;
$$;

-- A notice holds 8000 bytes, and a larger one would undo the insert: so it names the row and no more.
create or replace function realtime.announce() returns trigger language plpgsql as $$
begin
  perform pg_notify(tg_table_name, new.id::text);
  return null;
end;
$$;

do $$
declare
  v_table text;
begin
  for v_table in select tablename from pg_publication_tables where pubname = 'supabase_realtime' loop
    execute format(
      'create or replace trigger realtime_announce after insert on public.%I
         for each row execute function realtime.announce()', v_table);
  end loop;
end;
$$;

-- Whoever loses a session, a learner or a role in the middle of something is let go at once.
create or replace function realtime.announce_access() returns trigger language plpgsql as $$
begin
  perform pg_notify('access_changed', '');
  return null;
end;
$$;

do $$
declare
  v_table text;
begin
  foreach v_table in array array[
    'auth.sessions', 'public.therapists', 'public.patient_therapist_relations', 'public.therapist_patient_access'
  ] loop
    if to_regclass(v_table) is not null then
      execute format(
        'create or replace trigger realtime_access after update or delete on %s
           for each statement execute function realtime.announce_access()', v_table);
    end if;
  end loop;
end;
$$;
