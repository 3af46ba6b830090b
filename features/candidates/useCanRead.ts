import { useCallback } from "react";
import { candidateSections, hiringSections } from "#common/permissions/candidateSections.ts";
import { canRead } from "#common/permissions/recordSections.ts";
import { useCan } from "#core/session/useAuth.ts";

const sections = [...candidateSections, ...hiringSections];

/** Returns a function that checks whether the user may read a property of candidates and their hirings. */
export function useCanRead() {
  const can = useCan();
  return useCallback(
    (property: string) => {
      const section = sections.find(({ properties }) => properties.includes(property));
      // candidates have no account, so nobody reads their own record here
      const isOwnRecord = false;
      return !!section && canRead(section, isOwnRecord, (keys) => can({ required: [...keys], compare: "some" }));
    },
    [can],
  );
}
