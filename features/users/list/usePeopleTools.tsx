/*
 * Builds the menu entries shown above the list of employees. The hook gathers permissions,
 * translations and the invitation opener once, then returns a function that the caller invokes
 * with an optional filter handler. That handler goes only to the shared list tools, whose entries
 * follow the three defined here.
 */
import { OrganizationRegular, PersonAdd20Regular, PersonMailRegular } from "@fluentui/react-icons";
import { useTranslation } from "react-i18next";
import { useCan } from "#core/session/useAuth.ts";
import type { ActionsMenuItem } from "#kit/menu/types.ts";
import { useListTools } from "#kit/section/useListTools.ts";
import { useOpenInvite } from "../actions/useOpenInvite.tsx";
import { users } from "../store.ts";

/** Returns the actions for the list of employees. */
export function usePeopleTools(list: Parameters<typeof useListTools>[1]) {
  const { t } = useTranslation("users");
  const can = useCan();
  const openInvite = useOpenInvite();
  const listTools = useListTools(users, list);
  const canInvite = can("users.other.invite");
  // Uses one translation as both label and tooltip, so "invite" reads
  // `users:pages.list.tooltip.invite`.
  const captionProps = (name: string) => {
    const caption = t(`users:pages.list.tooltip.${name}`);
    return { text: caption, tooltip: caption };
  };
  return (onFilter?: () => void): ActionsMenuItem[] => [
    {
      ...captionProps("departmentsTree"),
      type: "url",
      icon: <OrganizationRegular />,
      show: can({ required: ["users.information.job.other.read", "departments.module.read"] }),
      url: () => "/users/company-map",
    },
    { ...captionProps("invitations"), type: "url", icon: <PersonMailRegular />, show: canInvite, url: () => "/users/invite" },
    {
      ...captionProps("invite"),
      type: "action",
      icon: <PersonAdd20Regular />,
      show: canInvite,
      separate: "md",
      // The wrapper keeps arguments passed by the menu from reaching `openInvite`.
      action: () => openInvite(),
    },
    ...listTools(onFilter),
  ];
}
