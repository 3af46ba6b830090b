import { fileIdOf } from "#common/document/files.ts";
import { getApiUrl } from "#core/requests/apiUrl.ts";
import { fileUrl } from "./files.ts";

/** Returns the id of a stored file, if the URL belongs to this service and not to another host with the same path. */
export function ownFileId(url: unknown): string | undefined {
  const id = fileIdOf(url);
  const storedUrl = id && fileUrl(id);
  return storedUrl && [storedUrl, getApiUrl() + storedUrl].some((prefix) => (url as string).startsWith(prefix)) ? id : undefined;
}
