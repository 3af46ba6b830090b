/*
 * Renders the bar above the rows: the search field, then optional buttons for selecting all,
 * reversing the order and opening a filter menu. It is controlled from outside: search text,
 * selection and order arrive as props, and clicks go back through the callbacks in them. An
 * omitted `all`, `order` or `filter` removes its button. The open state of the filter menu is the
 * one thing kept here.
 */
import {
  Filter20Regular,
  SelectAllOff20Regular,
  SelectAllOn20Regular,
  TextSortAscending20Regular,
  TextSortDescending20Regular,
} from "@fluentui/react-icons";
import CircularProgress from "@mui/material/CircularProgress";
import MuiPopover from "@mui/material/Popover";
import { useRef, useState, type ComponentProps, type KeyboardEvent, type ReactNode, type RefObject } from "react";
import { useTranslation } from "react-i18next";
import { TooltipIconButton } from "../../feedback/TooltipIconButton.tsx";
import { SearchField } from "../../form/SearchField.tsx";

type SelectHeadProps = {
  /**
   * Limited to these four props because they are spread last onto the field, where further ones
   * could overwrite the placeholder or the spinner set before them.
   */
  search: Pick<ComponentProps<typeof SearchField>, "search" | "onChange" | "onClear" | "inputProps">;
  /** Results of the search are loading. */
  isSearching: boolean;
  /**
   * Attached to the element around the field, so it receives key events as they bubble up from the
   * input.
   */
  onKeyDown: (event: KeyboardEvent) => void;
  /** Selects all rows, if available. */
  all?: { isSelected: boolean; toggle: () => void };
  /** Reverses the order, if available. */
  order?: { isDescending: boolean; reverse: () => void };
  /**
   * Any falsy value hides the button, so a caller can pass the result of a condition such as
   * `!disableFilterButton && renderFilterList`.
   */
  filter?: ReactNode;
  /** Element that limits the height of the filter menu. */
  list: RefObject<HTMLElement | null>;
};

const texts = "core:modals.selectModal";
const spinner = <CircularProgress aria-hidden size={16} thickness={5} />;

/** Search, filters and sorting of the dialog. */
export function SelectHead({ search, isSearching, onKeyDown, all, order, filter, list }: SelectHeadProps) {
  const { t } = useTranslation("core");
  return (
    <div className="flex flex-none items-center gap-1 border-b border-line-raised pr-3 pb-3 pl-5">
      {/* oxlint-disable-next-line jsx-a11y/no-static-element-interactions -- handles key events of the field inside */}
      <div className="min-w-0 flex-1" onKeyDown={onKeyDown}>
        <SearchField
          disableFormWrapper
          placeholder={t(`${texts}.inputLabel.search`)}
          endAdornments={isSearching ? [spinner] : []}
          {...search}
        />
      </div>
      {all && (
        <TooltipIconButton title={t(`${texts}.tooltip.${all.isSelected ? "deselectAll" : "selectAll"}`)} onClick={all.toggle}>
          {all.isSelected ? <SelectAllOff20Regular /> : <SelectAllOn20Regular />}
        </TooltipIconButton>
      )}
      {order && (
        <TooltipIconButton
          title={t(`${texts}.tooltip.sortAZ`)}
          onClick={order.reverse}
          buttonProps={{ className: order.isDescending ? "bg-press text-ink" : "" }}
        >
          {order.isDescending ? <TextSortDescending20Regular /> : <TextSortAscending20Regular />}
        </TooltipIconButton>
      )}
      {filter && <FilterButton list={list}>{filter}</FilterButton>}
    </div>
  );
}

function FilterButton({ list, children }: { list: SelectHeadProps["list"]; children: ReactNode }) {
  const { t } = useTranslation("core");
  // Opening the menu renders this component again, so the height of the list is measured at that
  // moment.
  const [isOpen, setOpen] = useState(false);
  // The popover gets a function that reads this ref, because the element does not exist yet during
  // the first render.
  const button = useRef<HTMLSpanElement>(null);
  // Pixels kept free under the menu: above a list 400 pixels high, the menu grows to 390 at most
  // and then scrolls.
  const marginBelow = 10;
  return (
    <span ref={button}>
      <TooltipIconButton title={t(`${texts}.tooltip.filters`)} onClick={() => setOpen(true)}>
        <Filter20Regular />
      </TooltipIconButton>
      <MuiPopover
        open={isOpen}
        anchorEl={() => button.current!}
        onClose={() => setOpen(false)}
        anchorOrigin={{ vertical: "bottom", horizontal: "right" }}
        transformOrigin={{ vertical: "top", horizontal: "right" }}
        slotProps={{ paper: { className: "w-75 max-w-[70vw]", style: { maxHeight: (list.current?.clientHeight ?? 0) - marginBelow } } }}
      >
        {children}
      </MuiPopover>
    </span>
  );
}
