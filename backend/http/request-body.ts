import { Refusal } from './refusal';

/** JSON, or the texts and files of a form; a request without a body reads as an empty record. */
export async function readBody(request: Request): Promise<{ body: unknown; files: File[] }> {
  if (request.method === 'GET') return { body: {}, files: [] };
  if (request.headers.get('Content-Type')?.startsWith('multipart/form-data')) {
    const parts = [...(await request.formData()).entries()];
    return {
      body: Object.fromEntries(parts.filter(([, value]) => typeof value === 'string')),
      files: parts.map(([, value]) => value).filter(value => value instanceof File),
    };
  }
  const text = await request.text();
  try {
    return { body: text ? JSON.parse(text) : {}, files: [] };
  } catch {
    throw new Refusal(400, { message: 'The body is no valid JSON' });
  }
}
