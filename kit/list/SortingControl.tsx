/*
 * Renders two buttons: one reverses the direction at once through `updateOrderDir`, the other
 * opens a lazily loaded menu of sorting fields. The clicked button is kept as `anchor`, which
 * doubles as the open state: non-null means open. The order itself belongs to the parent, so a
 * choice made here becomes visible only when new `orderBy` and `orderDir` props arrive.
 */
import { ArrowSortDownLines20Regular, ArrowUp16Regular, ArrowUp20Regular } from "@fluentui/react-icons";
import { Suspense, useState } from "react";
import { useTranslation } from "react-i18next";
import { lazyNamed, loadWhenIdle } from "#core/lazy.ts";
import type { OrderDirection } from "#core/requests/query.ts";
import { TooltipIconButton } from "../feedback/TooltipIconButton.tsx";
import { useWasOpen } from "../page/useWasOpen.ts";

const OptionMenu = lazyNamed(() => import("../menu/OptionMenu.tsx"), "OptionMenu");
loadWhenIdle(OptionMenu.preload);

/** Entry of the sorting menu. Further properties are passed on when selected. */
export type SortingField = { id: string; text: string; field: string; direction?: OrderDirection };

type SortingControlProps = {
  sortingFields: SortingField[];
  orderBy?: string;
  orderDir?: OrderDirection;
  updateOrder: (order: Omit<SortingField, "id" | "text">) => void;
  updateOrderDir: () => void;
};

/** Selects the sorting field and reverses the order. */
export function SortingControl({ sortingFields, orderBy, orderDir, updateOrder, updateOrderDir }: SortingControlProps) {
  const { t } = useTranslation("core");
  const [anchor, setAnchor] = useState<HTMLElement | null>(null);
  const wasOpen = useWasOpen(!!anchor);
  // The icon points up, so "desc" turns it by half a circle. An undefined direction looks like
  // ascending. The button and the mark in the menu share these classes and turn together.
  const arrowClassName = `transition-transform duration-120 ${orderDir === "desc" ? "rotate-180" : ""}`;

  const options = sortingFields.map(({ id, text, field }) => ({
    id,
    text,
    end: field === orderBy && <ArrowUp16Regular className={`text-accent-ink ${arrowClassName}`} />,
  }));

  function handleSelect(selected: string | number) {
    setAnchor(null);
    // Drops what only the menu needs. For example, `{ id: "new", text: "Newest", field: "created",
    // direction: "desc" }` is passed on as `{ field: "created", direction: "desc" }`. The
    // assertion holds because the menu's ids come from the same `sortingFields`.
    const { id: _id, text: _text, ...order } = sortingFields.find(({ id }) => id === selected)!;
    updateOrder(order);
  }
  return (
    <>
      <TooltipIconButton title={t("core:components.sorting.sortDirection")} onClick={updateOrderDir}>
        <ArrowUp20Regular className={arrowClassName} />
      </TooltipIconButton>
      <TooltipIconButton
        title={t("core:components.sorting.sortField")}
        onClick={({ currentTarget }) => setAnchor(currentTarget)}
        buttonProps={{ "aria-haspopup": "menu", "aria-expanded": !!anchor }}
      >
        <ArrowSortDownLines20Regular />
      </TooltipIconButton>
      <Suspense>
        {wasOpen && (
          <OptionMenu
            anchorEl={anchor}
            onClose={() => setAnchor(null)}
            options={options}
            selected={sortingFields.find(({ field }) => field === orderBy)?.id}
            onSelect={handleSelect}
          />
        )}
      </Suspense>
    </>
  );
}
