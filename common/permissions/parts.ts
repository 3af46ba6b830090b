import type { Permission } from "./index.ts";

// Records of people open and change part by part. A table of parts is the truth for the service, forms, boxes and menus.

type Access = {
  /** One of these keys opens the part, and so does one to change it. Without any, whoever knows of the person sees it. */
  read?: readonly Permission[];
  /** One of these keys is enough to change it. Where none is named, nobody does. */
  write?: readonly Permission[] | "anybody";
};

export type Part = Access & {
  properties: readonly string[];
  /** What counts instead in one's own record. */
  own?: Access;
  /** The keys to it alone do not open the form: mostly it is changed by commands of its own. */
  apart?: boolean;
};

/** Whether one of the keys is held. */
export type HasAnyPermission = (keys: readonly Permission[]) => boolean;

const access = (part: Part, isOwn: boolean): Access => (isOwn && part.own) || part;

export function canRead(part: Part, isOwn: boolean, holds: HasAnyPermission): boolean {
  const { read } = access(part, isOwn);
  return !read || holds(read) || canWrite(part, isOwn, holds);
}

export function canWrite(part: Part, isOwn: boolean, holds: HasAnyPermission): boolean {
  const { write } = access(part, isOwn);
  return write === "anybody" || (!!write && holds(write));
}

/** One of these keys is enough to change something of the record. */
export const writeKeys = (parts: readonly Part[], isOwn = false): Permission[] => [
  ...new Set(parts.flatMap((part) => access(part, isOwn).write ?? []).filter((key) => key !== "anybody")),
];

/** One of these keys is enough to read a member in everybody's record; where none are named, nobody needs any. */
export function keysToRead(parts: readonly Part[], property: string): readonly Permission[] | undefined {
  const { read, write } = parts.find(({ properties }) => properties.includes(property))!;
  return read && [...read, ...(write === "anybody" ? [] : (write ?? []))];
}

/** One of these keys is enough to find something to change in the form. */
export const formKeys = (parts: readonly Part[], isOwn = false): Permission[] =>
  writeKeys(
    parts.filter((part) => !part.apart),
    isOwn,
  );
