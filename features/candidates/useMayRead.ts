import { useCallback } from "react";
import { candidateParts, hiringParts } from "#common/permissions/candidateParts.ts";
import { mayRead } from "#common/permissions/parts.ts";
import { useCan } from "#core/session/useAuth.ts";

const parts = [...candidateParts, ...hiringParts];

/** Tells which parts of candidates and their hirings the viewer may read, by any of their members. */
export function useMayRead() {
  const can = useCan();
  return useCallback(
    (member: string) => {
      const part = parts.find(({ members }) => members.includes(member));
      return !!part && mayRead(part, false, (keys) => can({ required: [...keys], compare: "some" }));
    },
    [can],
  );
}
