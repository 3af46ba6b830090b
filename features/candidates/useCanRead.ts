import { useCallback } from "react";
import { candidateParts, hiringParts } from "#common/permissions/candidateParts.ts";
import { canRead } from "#common/permissions/parts.ts";
import { useCan } from "#core/session/useAuth.ts";

const parts = [...candidateParts, ...hiringParts];

/** Tells which parts of candidates and their hirings the viewer may read, by any of their members. */
export function useCanRead() {
  const can = useCan();
  return useCallback(
    (property: string) => {
      const part = parts.find(({ properties }) => properties.includes(property));
      return !!part && canRead(part, false, (keys) => can({ required: [...keys], compare: "some" }));
    },
    [can],
  );
}
