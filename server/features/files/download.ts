import type { Id } from "#common/api.ts";
import type { Call, OpenCall } from "../../engine/call.ts";
import { minute } from "../../engine/clock.ts";
import { HttpError } from "../../engine/httpError.ts";
import { generateToken, personOf } from "../../engine/sessions.ts";
import type { Tenant } from "../../engine/tenants.ts";
import { getAccessible, fileKindWithTrash } from "./permissions.ts";
import { recordFor, send } from "./show.ts";

type Permit = { tenant: Tenant; userId: Id; file: Id; endsAt: Date };

/** Permits by token. Each is for a single download by one user, because the URL can be copied. */
const permits = new Map<string, Permit>();

/** Returns a token for downloading a file. */
export function createDownloadToken({ service, tenant, person, store, params }: Call) {
  const { id: file } = getAccessible({ store, person }, fileKindWithTrash, params.id!, "read");
  // Only this response can show an error, because the browser downloads the file without the page.
  service.fileStorage.existingPathOf(tenant, file);
  const now = service.clock.now();
  for (const [token, { endsAt }] of permits) if (endsAt < now) permits.delete(token);
  const token = generateToken();
  permits.set(token, { tenant, userId: person.id, file, endsAt: new Date(now.getTime() + minute) });
  return { data: token };
}

export function download(call: OpenCall) {
  const { service, tenant, store, params, query } = call;
  const token = query.text("token") ?? "";
  const found = permits.get(token);
  permits.delete(token);
  const isValid = found?.tenant === tenant && found.file === params.id && found.endsAt >= service.clock.now();
  // the user may have been blocked or got another role since
  const person = isValid && personOf(store, found.userId);
  if (!person) throw new HttpError(401, "signIn");
  getAccessible({ store, person }, fileKindWithTrash, found.file, "read");
  return send(call, recordFor(call, found.file), "attachment");
}
