import { useTranslation } from "react-i18next";
import { useCan } from "#core/session/useAuth.ts";
import { listTools } from "../list/listTools.tsx";
import type { Section } from "./section.ts";

type List = Parameters<typeof listTools>[0]["list"];

/** The commands of a section's list: choose filters, load again, add a record. */
export function useListTools({ key, one, address, rights }: Pick<Section, "key" | "one" | "address" | "rights">, list: List) {
  const { t } = useTranslation(key);
  const mayAdd = useCan()(rights.write);
  const caption = (name: string) => t(`${key}:pages.list.tooltip.${name}`);
  return (onFilter?: () => void) =>
    listTools({
      list,
      filter: onFilter && caption("toggleFilter"),
      reload: caption("reloadList"),
      add: mayAdd ? caption(`add${one}`) : undefined,
      onFilter,
      addUrl: `${address}/new`,
    });
}
