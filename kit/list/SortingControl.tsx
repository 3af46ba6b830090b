import { ArrowSortDownLinesRegular, ArrowUpRegular } from "@fluentui/react-icons";
import IconButton from "@mui/material/IconButton";
import Menu from "@mui/material/Menu";
import MenuItem from "@mui/material/MenuItem";
import { useState } from "react";
import { useTranslation } from "react-i18next";
import type { OrderDirection } from "#core/requests/query.ts";
import { ClampedTooltip } from "../feedback/ClampedTooltip.tsx";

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
  const [directionLabel, fieldLabel] = [t("core:components.sorting.sortDirection"), t("core:components.sorting.sortField")];

  function choose({ id: _id, text: _text, ...order }: SortingField) {
    setAnchor(null);
    updateOrder(order);
  }
  return (
    <>
      <ClampedTooltip title={directionLabel}>
        <IconButton aria-label={directionLabel} onClick={updateOrderDir}>
          <ArrowUpRegular fontSize={20} className={arrow} />
        </IconButton>
      </ClampedTooltip>
      <ClampedTooltip title={fieldLabel}>
        <IconButton
          aria-label={fieldLabel}
          aria-haspopup="menu"
          aria-expanded={!!anchor}
          onClick={({ currentTarget }) => setAnchor(currentTarget)}
        >
          <ArrowSortDownLinesRegular fontSize={20} />
        </IconButton>
      </ClampedTooltip>
      <Menu open={!!anchor} anchorEl={anchor} onClose={() => setAnchor(null)}>
        {sortingFields.map((entry) => (
          <MenuItem key={entry.id} selected={entry.field === orderBy} onClick={() => choose(entry)}>
            <span className="flex-1">{entry.text}</span>
            {entry.field === orderBy && <ArrowUpRegular fontSize={16} className={`text-accent-ink ${arrow}`} />}
          </MenuItem>
        ))}
      </Menu>
    </>
  );
}
