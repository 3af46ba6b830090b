import { Add20Regular, ArrowClockwise20Regular, Filter20Filled, Filter20Regular } from "@fluentui/react-icons";
import type { RequestStatus } from "#core/requests/errors.ts";
import { hasFilters } from "#core/requests/query.ts";
import type { ActionsMenuItem } from "../menu/types.ts";

type ListToolsOptions = {
  list: { load: () => unknown; status: RequestStatus; filters?: object };
  /** `filter`, `reload` and `add` are the labels of these commands. Commands without a label are omitted. */
  filter?: string;
  reload?: string;
  add?: string;
  onFilter?: () => void;
  addUrl?: string;
};

/** Returns the common properties of commands that are separate buttons in wide windows, and menu entries in others. */
const tool = (caption?: string) => ({ text: caption, tooltip: caption, show: !!caption, separate: "md" }) as const;

/** Returns the header commands of a list: filter, reload and add. */
export function listTools({ list, filter, reload, add, onFilter, addUrl = "new" }: ListToolsOptions): ActionsMenuItem[] {
  const isFiltered = hasFilters(list.filters);
  const isLoading = list.status === "loading";
  return [
    {
      ...tool(filter),
      type: "action",
      icon: isFiltered ? <Filter20Filled /> : <Filter20Regular />,
      animate: "pulse",
      isAnimate: isFiltered,
      action: onFilter,
    },
    {
      ...tool(reload),
      type: "action",
      icon: <ArrowClockwise20Regular />,
      animate: "spin",
      isAnimate: isLoading,
      isDisabled: isLoading,
      action: () => list.load(),
    },
    { ...tool(add), type: "url", icon: <Add20Regular />, color: "primary", url: () => addUrl },
  ];
}
