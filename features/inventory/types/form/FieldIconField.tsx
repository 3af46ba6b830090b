import { ChevronDown16Regular } from "@fluentui/react-icons";
import { useRef } from "react";
import { useTranslation } from "react-i18next";
import { choosableFieldIcons, type InventoryFieldIcon } from "#common/inventoryFields.ts";
import { arrowKeys } from "#kit/calendar/arrowKeys.ts";
import { BoxField } from "#kit/form/BoxField.tsx";
import { useField } from "#kit/form/useField.ts";
import { Tip } from "#kit/list/Tip.tsx";
import { usePopover } from "#kit/modal/Popover.tsx";
import { fieldIconOf } from "../../fieldIcons.ts";

const goAlong = arrowKeys();
const focus = (button: HTMLElement | null) => button?.focus({ preventScroll: true });

function draw(icon: InventoryFieldIcon) {
  const Icon = fieldIconOf({ icon });
  return <Icon fontSize={20} />;
}

type IconsProps = { chosen: InventoryFieldIcon; choose: (icon: InventoryFieldIcon) => void };

function Icons({ chosen, choose }: IconsProps) {
  const { t } = useTranslation("inventory.types");
  return (
    <div role="group" className="grid grid-cols-[repeat(6,40px)] p-1 sm:grid-cols-[repeat(9,36px)]" onKeyDown={goAlong}>
      {choosableFieldIcons.map((name) => {
        const label = t(`inventory.types:icons.${name}`);
        const isChosen = name === chosen;
        return (
          <Tip key={name} title={label}>
            <button
              type="button"
              data-entry
              aria-label={label}
              aria-pressed={isChosen}
              ref={isChosen ? focus : undefined}
              tabIndex={isChosen ? 0 : -1}
              className={`flex h-10 items-center justify-center rounded-md text-text hover:bg-menu-hover hover:text-ink sm:h-9 ${isChosen ? "text-accent-ink inset-ring inset-ring-accent-focus" : ""}`}
              onClick={() => choose(name)}
            >
              {draw(name)}
            </button>
          </Tip>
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
  function choose(icon: InventoryFieldIcon) {
    change(icon);
    close();
  }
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
          content: <Icons chosen={field.value} choose={choose} />,
        })
      }
    >
      <span className="flex items-center">
        {draw(field.value)}
        <span className="sr-only">{t(`inventory.types:icons.${field.value}`)}</span>
      </span>
    </BoxField>
  );
}
