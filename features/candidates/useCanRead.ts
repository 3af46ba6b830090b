import { useCallback } from "react";
import { candidateSections, hiringSections } from "#common/permissions/candidateSections.ts";
import { canRead } from "#common/permissions/recordSections.ts";
import { useCan } from "#core/session/useAuth.ts";

const parts = [...candidateSections, ...hiringSections];

/** Returns a function that checks whether the user may read a property of candidates and their hirings. */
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
