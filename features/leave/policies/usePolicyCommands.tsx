/*
 * Supplies a menu item that links to the assignments of a policy and is shown depending on the
 * user's permissions.
 */
import { PeopleRegular } from "@fluentui/react-icons";
import { useCallback } from "react";
import { useTranslation } from "react-i18next";
import { useCan } from "#core/session/useAuth.ts";
import type { ActionsMenuItem } from "#kit/menu/types.ts";

/** Returns the additional action of policies: the list of their employees. */
export function usePolicyCommands() {
  const { t } = useTranslation("leave");
  const canAssign = useCan()({ required: ["leaves.policies.users.other.assign", "users.module.read"] });
  // The callback keeps its identity until the translation function or the permission changes, so
  // it can serve as a dependency.
  return useCallback(
    (): ActionsMenuItem[] => [
      {
        type: "url",
        text: t("leave.policies:components.actionMenu.title.assignments"),
        icon: <PeopleRegular />,
        show: canAssign,
        url: (id) => `/leave/policies/${id}/assignments`,
      },
    ],
    [t, canAssign],
  );
}
