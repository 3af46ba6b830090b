/*
 * Shows one button per entry type and reports the `type` of the clicked one through `onSelect`.
 * The choice is not stored here, so the caller has to replace the buttons with the fields of that
 * type. Focus is handled at both ends: on mount, the first button takes it over from a focused add
 * button, and after a selection by keyboard it moves on to the new fields.
 */
import { CheckboxChecked20Regular, RadioButton20Regular, TextField20Regular } from "@fluentui/react-icons";
import Alert, { type AlertColor } from "@mui/material/Alert";
import Button from "@mui/material/Button";
import { useEffect, useRef, type CSSProperties, type MouseEvent, type ReactNode } from "react";
import { useTranslation } from "react-i18next";
import type { IconComponent } from "#core/feature.ts";
import { isAddButtonFocused } from "./AddButton.tsx";

export type FieldTypeButton = {
  /** Value passed to the callback. */
  type: string;
  icon: IconComponent;
  /** Translation key. */
  title: string;
  /** Palette colour of the icon. */
  color?: string;
  disabled?: boolean;
};

type DynamicBoxEditFieldSelectProps = {
  onSelect: (type: string) => void;
  typeButtons?: readonly FieldTypeButton[];
  /** Number of buttons per row on wide screens. */
  columns?: number;
  showAlert?: boolean;
  alert?: ReactNode;
  alertColor?: AlertColor;
};

const texts = "core:components.dynamicBoxEditFieldSelect";
const fieldTypes: FieldTypeButton[] = [
  { type: "text", icon: TextField20Regular, title: `${texts}.textFieldText` },
  { type: "check-group", icon: CheckboxChecked20Regular, title: `${texts}.checkboxFieldText` },
  { type: "radio-group", icon: RadioButton20Regular, title: `${texts}.radioFieldText` },
];

/**
 * Tailwind only generates classes that it finds complete in the source, so the variable number of
 * columns goes through `--columns`. Only the `xl` layout reads it; narrower screens get two
 * columns, then one.
 */
const grid = "grid gap-2 sm:grid-cols-2 xl:grid-cols-[repeat(var(--columns),minmax(0,1fr))]";

/** After a selection by keyboard, moves the focus to the fields that replace the buttons. */
function focusNewFields({ currentTarget: button, detail }: MouseEvent<HTMLElement>) {
  // `detail` holds the click count, which is 0 when Enter or Space triggers the click. A mouse
  // click gives at least 1 and leaves the focus alone.
  const isByKeyboard = detail === 0;
  if (!isByKeyboard) return;
  // Looked up before the change, because a removed button no longer reaches the card through its
  // ancestors.
  const card = button.closest("li, .CardBox, form");
  setTimeout(() => {
    const isReplaced = !button.isConnected;
    if (isReplaced) card?.querySelector<HTMLElement>("textarea, [role=combobox], input:not([aria-hidden])")?.focus();
  });
}

/** Selection of the type of a new entry. */
export function DynamicBoxEditFieldSelect(props: DynamicBoxEditFieldSelectProps) {
  const { onSelect, typeButtons = fieldTypes, showAlert = false, alert, alertColor = "info" } = props;
  const { t } = useTranslation("core");
  // Three buttons give one row of 3, seven give rows of 4. An explicit `columns` takes precedence.
  const { columns = typeButtons.length < 5 ? typeButtons.length : 4 } = props;
  const buttons = useRef<HTMLDivElement>(null);
  useEffect(() => {
    // The entry was just added, so its first button takes over the focus.
    if (isAddButtonFocused()) buttons.current?.querySelector("button")?.focus();
  }, []);
  return (
    <div className="flex flex-col gap-3">
      <div ref={buttons} className={grid} style={{ "--columns": columns } as CSSProperties}>
        {typeButtons.map(({ type, icon: Icon, title, color, disabled }) => (
          <Button
            key={type}
            variant="outlined"
            disabled={disabled}
            startIcon={
              <span className="flex" style={color ? { color: `var(--${color}-mark)` } : undefined}>
                <Icon fontSize={20} />
              </span>
            }
            className="h-11"
            onClick={(event) => {
              focusNewFields(event);
              onSelect(type);
            }}
          >
            {t(title)}
          </Button>
        ))}
      </div>
      {showAlert && <Alert severity={alertColor}>{alert}</Alert>}
    </div>
  );
}
