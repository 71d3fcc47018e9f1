-- Pictures and sounds.
-- The type list also keeps pages and scripts out of a bucket that everybody may open.

insert into storage.buckets (id, name, public, allowed_mime_types) values (
  'app-assets', 'app-assets', true,
  array['image/jpeg', 'image/png', 'image/webp', 'image/gif', 'image/avif', 'image/heic', 'image/heif',
        'image/bmp', 'audio/mpeg', 'audio/wav', 'audio/x-wav', 'audio/ogg', 'audio/mp4', 'audio/webm']
) on conflict (id) do nothing;

create policy app_assets_avatar_insert on storage.objects for insert to authenticated with check (
  bucket_id = 'app-assets'
  and storage.foldername(name) = array['avatars', (select auth.uid())::text]
  and lower(storage.extension(name)) in ('jpg', 'jpeg', 'png', 'webp', 'gif', 'avif', 'heic', 'heif', 'bmp')
);
create policy app_assets_avatar_read on storage.objects for select to authenticated using (
  bucket_id = 'app-assets' and storage.foldername(name) = array['avatars', (select auth.uid())::text]
);
