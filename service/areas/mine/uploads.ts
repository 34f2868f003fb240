/*
 * Takes pictures and videos from upload forms and keeps them in the world's memory under the name
 * that the form gives. `readForm` turns a raw body into fields, `keep` checks and stores the file
 * and answers with its address, and `keptPicture` finds it again by name.
 */
import type { FastifyRequest } from 'fastify';
import { uploadAvatar, uploadFile, type UploadForm } from '@/core/api/upload';
import { serve, refuse, type Visit } from '@service/core/dispatch';
import type { World } from '@service/world';

interface Kept {
  type: string;
  body: Buffer;
}

/** Uploaded files, kept in memory. */
const keptBy = (world: World): Map<string, Kept> => world.part('uploads', () => new Map());

export const keptPicture = (world: World, name: string): Kept | undefined => keptBy(world).get(name);

const MOST = 200;
/** In bytes. */
const LARGEST = 100 * 1024 * 1024;

/** Parses a multipart form. */
export async function readForm(request: FastifyRequest, body: Buffer | string): Promise<unknown> {
  // `Response` does the parsing, and needs the request's content type because that holds the
  // boundary between the parts.
  const form = await new Response(body as BodyInit, {
    headers: { 'content-type': request.headers['content-type'] ?? '' },
  }).formData();
  // Of several fields with one name, the last wins.
  return Object.fromEntries(form as unknown as Iterable<[string, unknown]>);
}

async function keep({ name, file }: UploadForm, { world, origin }: Visit): Promise<{ FileUrl: string }> {
  const blob =
    file instanceof Blob && file.size && /^(image|video)\//.test(file.type)
      ? file
      : refuse(70001, ['请上传图片或视频', 'Only pictures and videos can be sent']);
  if (blob.size > LARGEST) refuse(70002, ['文件不能超过100MB', 'A file may have 100 MB at most']);
  const kept = keptBy(world);
  kept.set(name, { type: blob.type, body: Buffer.from(await blob.arrayBuffer()) });
  // A `Map` keeps the order of insertion, so the first key is the oldest. Sending a name again
  // replaces the file but keeps its old place.
  const [oldest] = kept.keys();
  if (kept.size > MOST && oldest) kept.delete(oldest);
  return { FileUrl: `${origin}/uploads/${encodeURIComponent(name)}` };
}

serve(uploadAvatar, keep);
serve(uploadFile, keep);
