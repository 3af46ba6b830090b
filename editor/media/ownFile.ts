import { fileIdOf } from "#common/document/files.ts";
import { getApiUrl } from "#core/requests/address.ts";
import { addressOfFile } from "./files.ts";

/** Returns the id of a stored file, if the URL belongs to this service and not to another host with the same path. */
export function ownFileId(address: unknown): string | undefined {
  const id = fileIdOf(address);
  const own = id && addressOfFile(id);
  return own && [own, getApiUrl() + own].some((start) => (address as string).startsWith(start)) ? id : undefined;
}
