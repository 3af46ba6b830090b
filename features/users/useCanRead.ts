import type { Id } from "#common/api.ts";
import { canRead } from "#common/permissions/recordSections.ts";
import { userSections } from "#common/permissions/userSections.ts";
import { useAuth } from "#core/session/useAuth.ts";

/** Returns a function that checks whether the user may read a property of an employee. */
export function useCanRead(user: Id) {
  const { id, can } = useAuth();
  return (property: string) => {
    const userSection = userSections.find(({ properties }) => properties.includes(property));
    return !!userSection && canRead(userSection, user === id, (keys) => can({ required: [...keys], compare: "some" }));
  };
}
