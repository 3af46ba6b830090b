/*
 * Shows an icon button that opens a menu with the two row sizes. The choice itself belongs to the
 * parent and arrives as a boolean; only the open state of the menu is kept here.
 */
import { TextLineSpacing20Regular } from "@fluentui/react-icons";
import { useState } from "react";
import { useTranslation } from "react-i18next";
import { ClampedTooltip } from "#kit/feedback/ClampedTooltip.tsx";
import { OptionMenu } from "#kit/menu/OptionMenu.tsx";

/**
 * Sets the order in the menu. The values are also the last part of the translation keys, so
 * renaming one requires renaming its key.
 */
const sizes = ["expand", "collapse"] as const;

/** Switches between tall rows with photos and compact ones. */
export function TimeOffRowsMenu({ hasTallRows, onChange }: { hasTallRows: boolean; onChange: (hasTallRows: boolean) => void }) {
  const { t } = useTranslation("events");
  // The button while the menu is open, otherwise null: one state holds both whether the menu is
  // open and where it is placed.
  const [anchor, setAnchor] = useState<HTMLElement | null>(null);
  const selected = hasTallRows ? "expand" : "collapse";
  const nameOf = (size: (typeof sizes)[number]) => t(`events:page.list.calendar.timeOffGrid.view.${size}`);

  return (
    <>
      <ClampedTooltip title={nameOf(selected)}>
        <button
          type="button"
          aria-haspopup="menu"
          aria-expanded={!!anchor}
          onClick={({ currentTarget }) => setAnchor(currentTarget)}
          className="icon-button [&>svg]:text-[20px]"
        >
          <TextLineSpacing20Regular />
        </button>
      </ClampedTooltip>
      <OptionMenu
        anchorEl={anchor}
        onClose={() => setAnchor(null)}
        options={sizes.map((size) => ({
          id: size,
          text: <span className={size === selected ? "font-semibold" : ""}>{nameOf(size)}</span>,
        }))}
        selected={selected}
        onSelect={(size) => {
          // Turns the option back into the boolean the parent works with.
          onChange(size === "expand");
          setAnchor(null);
        }}
      />
    </>
  );
}
