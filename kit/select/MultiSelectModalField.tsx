/*
 * Keeps several ids as the value of a form field and shows their records as removable chips.
 * `useSelectField` supplies the current ids, a setter and the props of the box, using the
 * functions given here to read, compare and pass on the list. The remove button of a chip leads
 * back to `remove`, which changes the same selection.
 */
import { Add16Regular } from "@fluentui/react-icons";
import { useTranslation } from "react-i18next";
import { toArray } from "#core/lib/lists.ts";
import { isSame } from "#core/lib/same.ts";
import type { ChangeRule } from "../form/dirtyState.ts";
import { SelectedChips } from "./SelectedChips.tsx";
import { readSelectedIds, type MultiSelectModalFieldProps } from "./fieldOptions.ts";
import { SelectedText, SelectFieldBox } from "./SelectFieldBox.tsx";
import { useSelectField } from "./useSelectField.ts";

const texts = "core:modals.selectModal";
/**
 * One shared array, so the empty value has the same reference on every render.
 */
const none: string[] = [];
const differsAsList: ChangeRule = (value, initial) => !isSame(toArray(value), toArray(initial));

/** Field for several records, selected in a dialog. Its value contains their ids. */
export function MultiSelectModalField(props: MultiSelectModalFieldProps) {
  const { placeholder, readOnly, max, maxWithSelected } = props;
  const { t } = useTranslation("core");
  const { selected, setSelection, focus, box } = useSelectField<string[]>(props, {
    empty: none,
    differs: differsAsList,
    read: (value) => readSelectedIds(value, props),
    dialogData: (selectedIds) => ({ selectedIds, max, maxWithSelected }),
  });
  // Ids without a record give no chip: if `getChipsInfo` returns a record and `undefined` for two
  // ids, one chip is shown, while the text still counts 2.
  const chips = selected.length ? (props.getChipsInfo?.(selected).filter((chip) => !!chip) ?? []) : [];

  // With `disabledIfNoMax`, a `max` of 0 disables an empty field, but a field with two ids stays
  // enabled. An explicit `disabled`, even `false`, takes precedence.
  const hasNothingToChange = !max && selected.length === 0;

  function remove(id: string) {
    if (!props.preventDefaultOnDelete) setSelection(selected.filter((selectedId) => selectedId !== id));
    props.onDelete?.(id);
    // `selected` is still the list of this render, so a length of 1 means that no other chip can
    // take the focus.
    const wasLastChip = selected.length === 1;
    if (wasLastChip) focus();
  }
  return (
    <SelectFieldBox
      {...box}
      disabled={props.disabled ?? (!!props.disabledIfNoMax && hasNothingToChange)}
      placeholder={placeholder ?? t(`${texts}.title`)}
      icon={<Add16Regular />}
      above={
        chips.length > 0 && (
          <SelectedChips
            chips={chips}
            isStacked={!!props.fullWidthOptions}
            // In filter rows on phones, the larger buttons need space next to the chips.
            className={props.variant === "standard" ? "max-sm:pr-20" : ""}
            addition={props.additionalCheapLabel}
            onDelete={readOnly ? undefined : remove}
          />
        )
      }
    >
      <SelectedText>{props.showSelectedValues ? selected.join(", ") : t(`${texts}.select`, { number: selected.length })}</SelectedText>
    </SelectFieldBox>
  );
}
