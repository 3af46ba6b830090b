/*
 * Lets the user pick an icon from a grid in a popover and writes its name to the form. A click on
 * the box opens the grid with the current value marked; choosing an icon changes the field and
 * closes the popover.
 */
import { ChevronDown16Regular } from "@fluentui/react-icons";
import { useRef } from "react";
import { useTranslation } from "react-i18next";
import { selectableFieldIcons, type InventoryFieldIcon } from "#common/inventoryFields.ts";
import { arrowKeys } from "#kit/calendar/arrowKeys.ts";
import { BoxField } from "#kit/form/BoxField.tsx";
import { useField } from "#kit/form/useField.ts";
import { DescriptionTooltip } from "#kit/list/DescriptionTooltip.tsx";
import { usePopover } from "#kit/modal/Popover.tsx";
import { fieldIconOf } from "../../fieldIcons.ts";

const handleArrowKeys = arrowKeys();
/**
 * Serves as a ref, so React calls it with the button on mounting and with null on removal. Being
 * defined outside the component, it stays the same between renders and does not take the focus
 * again each time. `preventScroll` keeps the page from jumping.
 */
const focus = (button: HTMLElement | null) => button?.focus({ preventScroll: true });

/**
 * A plain function that returns an element, used both for the grid and for the closed field.
 */
function renderIcon(icon: InventoryFieldIcon) {
  const Icon = fieldIconOf({ icon });
  return <Icon fontSize={20} />;
}

type IconsProps = { selected: InventoryFieldIcon; onSelect: (icon: InventoryFieldIcon) => void };

function Icons({ selected, onSelect }: IconsProps) {
  const { t } = useTranslation("inventory.types");
  return (
    <div role="group" className="grid grid-cols-[repeat(6,40px)] p-1 sm:grid-cols-[repeat(9,36px)]" onKeyDown={handleArrowKeys}>
      {selectableFieldIcons.map((name) => {
        // The button contains just an icon, so this label also gives it a name for screen readers.
        const label = t(`inventory.types:icons.${name}`);
        // The selected icon takes the focus when the grid appears and is the one button reached
        // with Tab; the others have `tabIndex` -1 and are left to the arrow keys.
        const isSelected = name === selected;
        return (
          <DescriptionTooltip key={name} title={label}>
            <button
              type="button"
              data-entry
              aria-label={label}
              aria-pressed={isSelected}
              ref={isSelected ? focus : undefined}
              tabIndex={isSelected ? 0 : -1}
              className={`flex h-10 items-center justify-center rounded-md text-text hover:bg-menu-hover hover:text-ink sm:h-9 ${isSelected ? "text-accent-ink inset-ring inset-ring-accent-focus" : ""}`}
              onClick={() => onSelect(name)}
            >
              {renderIcon(name)}
            </button>
          </DescriptionTooltip>
        );
      })}
    </div>
  );
}

/** Selects the icon of a field. */
export function FieldIconField({ name }: { name: string }) {
  const { t } = useTranslation("inventory.types");
  const { field, isInvalid, isChanged, message, change } = useField<InventoryFieldIcon>({ name, markDirty: true }, "Circle");
  const { open, close } = usePopover();
  const box = useRef<HTMLDivElement>(null);
  function selectIcon(icon: InventoryFieldIcon) {
    change(icon);
    close();
  }
  // The popover's content is created at the click, with the value of that moment. A later change
  // of the field does not reach the `selected` prop of that element, which is one more reason to
  // close the popover after a choice.
  return (
    <BoxField
      ref={box}
      buttonRef={field.ref}
      required
      label={t("inventory.types:components.fieldsField.fieldLabel.icon")}
      icon={<ChevronDown16Regular />}
      {...{ isInvalid, isChanged, message }}
      onClick={() =>
        open({
          node: box,
          anchorOrigin: { vertical: "bottom", horizontal: "left" },
          content: <Icons selected={field.value} onSelect={selectIcon} />,
        })
      }
    >
      <span className="flex items-center">
        {renderIcon(field.value)}
        <span className="sr-only">{t(`inventory.types:icons.${field.value}`)}</span>
      </span>
    </BoxField>
  );
}
