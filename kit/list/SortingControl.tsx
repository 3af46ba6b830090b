import { ArrowSortDownLines20Regular, ArrowUp16Regular, ArrowUp20Regular } from "@fluentui/react-icons";
import Menu from "@mui/material/Menu";
import MenuItem from "@mui/material/MenuItem";
import { useState } from "react";
import { useTranslation } from "react-i18next";
import type { OrderDirection } from "#core/requests/query.ts";
import { TooltipIconButton } from "../feedback/TooltipIconButton.tsx";

/** An entry of the field menu; members beside these travel with it when it is chosen. */
export type SortingField = { id: string; text: string; field: string; direction?: OrderDirection };

type SortingControlProps = {
  sortingFields: SortingField[];
  orderBy?: string;
  orderDir?: OrderDirection;
  updateOrder: (order: Omit<SortingField, "id" | "text">) => void;
  updateOrderDir: () => void;
};

/** Turns the order of a list round, and chooses the field that makes it. */
export function SortingControl({ sortingFields, orderBy, orderDir, updateOrder, updateOrderDir }: SortingControlProps) {
  const { t } = useTranslation("core");
  const [anchor, setAnchor] = useState<HTMLElement | null>(null);
  const arrow = `transition-transform duration-120 ${orderDir === "desc" ? "rotate-180" : ""}`;

  function choose({ id: _id, text: _text, ...order }: SortingField) {
    setAnchor(null);
    updateOrder(order);
  }
  return (
    <>
      <TooltipIconButton title={t("core:components.sorting.sortDirection")} onClick={updateOrderDir}>
        <ArrowUp20Regular className={arrow} />
      </TooltipIconButton>
      <TooltipIconButton
        title={t("core:components.sorting.sortField")}
        onClick={({ currentTarget }) => setAnchor(currentTarget)}
        buttonProps={{ "aria-haspopup": "menu", "aria-expanded": !!anchor }}
      >
        <ArrowSortDownLines20Regular />
      </TooltipIconButton>
      <Menu open={!!anchor} anchorEl={anchor} onClose={() => setAnchor(null)} slotProps={{ paper: { className: "mt-1" } }}>
        {sortingFields.map((entry) => (
          <MenuItem key={entry.id} selected={entry.field === orderBy} onClick={() => choose(entry)}>
            <span className="flex-1">{entry.text}</span>
            {entry.field === orderBy && <ArrowUp16Regular className={`text-accent-ink ${arrow}`} />}
          </MenuItem>
        ))}
      </Menu>
    </>
  );
}
