import type { Id } from "#common/api.ts";
import { mayRead } from "#common/permissions/parts.ts";
import { userParts } from "#common/permissions/userParts.ts";
import { useAuth } from "#core/session/useAuth.ts";

/** Tells which parts of somebody's record the viewer may read, by any of their members. */
export function useMayRead(user: Id) {
  const { id, can } = useAuth();
  return (member: string) => {
    const part = userParts.find(({ members }) => members.includes(member));
    return !!part && mayRead(part, user === id, (keys) => can({ required: [...keys], compare: "some" }));
  };
}
