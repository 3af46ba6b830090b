import { fileIdOf } from "#common/document/files.ts";
import { getApiUrl } from "#core/requests/address.ts";
import { addressOfFile } from "./files.ts";

/** The stored file at an address of ours; other hosts may have the same path. */
export function ownFileId(address: unknown): string | undefined {
  const id = fileIdOf(address);
  const own = id && addressOfFile(id);
  return own && [own, getApiUrl() + own].some((start) => (address as string).startsWith(start)) ? id : undefined;
}
