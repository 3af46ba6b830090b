import type { Id } from "#common/api.ts";
import { canRead } from "#common/permissions/recordSections.ts";
import { userSections } from "#common/permissions/userSections.ts";
import { useAuth } from "#core/session/useAuth.ts";

/** Returns a function that checks whether the user may read a property of an employee. Without an id, it is about all other employees. */
export function useCanRead(userId?: Id) {
  const { id: ownId, can } = useAuth();
  return (property: string) => {
    const userSection = userSections.find(({ properties }) => properties.includes(property));
    return !!userSection && canRead(userSection, userId === ownId, (keys) => can({ required: [...keys], compare: "some" }));
  };
}

/** Returns a function that checks whether the user may read a property of other employees. */
export const useCanReadOthers = () => useCanRead();
