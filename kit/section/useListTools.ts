/*
 * Prepares the header commands of a section's list from its descriptor and the user's rights. The
 * hook resolves rights while rendering, and the function it returns builds the tools once the
 * caller passes its filter handler, if any.
 */
import { useTranslation } from "react-i18next";
import { useCan } from "#core/session/useAuth.ts";
import { listTools } from "../list/listTools.tsx";
import type { Section } from "./section.ts";
import { listTexts } from "./translationKeys.ts";

type Of = Pick<Section, "namespace" | "name" | "one" | "url" | "permissions" | "commandPermissions" | "hasForm">;
type List = Parameters<typeof listTools>[0]["list"];

/** Returns the header commands of a section's list: filter, reload and add. */
export function useListTools(section: Of, list: List) {
  const { namespace, url, permissions, commandPermissions, hasForm = true } = section;
  const { t } = useTranslation(namespace);
  const text = listTexts(section);
  // `useCan()` stands before `&&`, so the hook runs even for sections without a form.
  const canAdd = useCan()(commandPermissions?.add ?? permissions.write) && hasForm;
  return (onFilter?: () => void) =>
    listTools({
      list,
      filter: onFilter && t(text.toggleFilter),
      reload: t(text.reload),
      add: canAdd ? t(text.add) : undefined,
      onFilter,
      addUrl: `${url}/new`,
    });
}
