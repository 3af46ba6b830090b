/*
 * Shows a title row with rows below it that fold away. The click handler sits on the whole title
 * row. The arrow button has none of its own, so its clicks, including those made with the
 * keyboard, bubble up and toggle the state once. Children that were opened before are still passed
 * to Fold after closing.
 */
import { ChevronDownRegular } from "@fluentui/react-icons";
import IconButton from "@mui/material/IconButton";
import { useId, useState, type ReactNode } from "react";
import { useTranslation } from "react-i18next";
import { Fold } from "./Fold.tsx";

type SublistWrapperProps = {
  title: ReactNode;
  children?: ReactNode;
  defaultOpen?: boolean;
  classNameTitle?: string;
  /** Always open, without an arrow. */
  disableCollapse?: boolean;
};

/** Collapsible list of rows below a title row. */
export function SublistWrapper({
  title,
  children,
  defaultOpen = false,
  classNameTitle = "",
  disableCollapse = false,
}: SublistWrapperProps) {
  const { t } = useTranslation("core");
  // Undefined until it is first opened. Only then the rows are rendered, which may load them.
  const [openState, setOpen] = useState<boolean | undefined>(defaultOpen || undefined);
  // While the state is undefined, disableCollapse decides, so a fixed list is open from the start.
  // Closing sets false, which ?? keeps.
  const isOpen = openState ?? disableCollapse;
  // The button's aria-labelledby lists its own id before the title's, so its accessible name joins
  // the translated action and the title.
  const id = useId();
  return (
    <>
      <div
        role="presentation"
        onClick={disableCollapse ? undefined : () => setOpen(!isOpen)}
        className={`flex items-center rounded-md ${disableCollapse ? "" : "cursor-pointer hover:bg-hover"} ${classNameTitle}`}
      >
        <div id={`${id}-title`} className="min-w-0 flex-1">
          {title}
        </div>
        {!disableCollapse && (
          <IconButton
            size="small"
            id={id}
            aria-expanded={isOpen}
            aria-label={t(`core:components.infoBox.sublistWrapper.buttons.${isOpen ? "expandLess" : "expandMore"}`)}
            aria-labelledby={`${id} ${id}-title`}
            className="mr-1 hover:bg-transparent max-sm:-my-1 sm:size-7"
          >
            <ChevronDownRegular fontSize={16} className={`transition-transform ${isOpen ? "rotate-180" : ""}`} />
          </IconButton>
        )}
      </div>
      <Fold isOpen={isOpen}>{(openState !== undefined || isOpen) && children}</Fold>
    </>
  );
}
