import { Add16Regular, ArrowClockwise16Regular, ChevronUpDown16Regular, Dismiss16Regular } from "@fluentui/react-icons";
import CircularProgress from "@mui/material/CircularProgress";
import { useForkRef } from "@mui/material/utils";
import { useRef } from "react";
import { useFormContext } from "react-hook-form";
import { useTranslation } from "react-i18next";
import { toArray } from "#core/lib/lists.ts";
import { isSame } from "#core/lib/same.ts";
import { TooltipIconButton } from "../feedback/TooltipIconButton.tsx";
import { BoxField } from "../form/BoxField.tsx";
import { differsAsText, type ChangeRule } from "../form/changeMarks.ts";
import { useField } from "../form/useField.ts";
import { OverflowText } from "../text/OverflowText.tsx";
import { ChosenChips } from "./ChosenChips.tsx";
import type { Choice } from "./dialog/choices.ts";
import { readChosen, type SelectModalFieldProps } from "./fieldOptions.ts";
import { useSelectDialog } from "./useSelectDialog.tsx";

const texts = "core:modals.selectModal";
const surface = "sm:h-full sm:[@media(min-height:700px)]:h-3/5";
const none: string[] = [];
const differsAsList: ChangeRule = (value, initial) => !isSame(toArray(value), toArray(initial));

/** A field whose value is chosen in a dialog: the id of one record, or the ids of several. */
export function SelectModalField(props: SelectModalFieldProps) {
  const { fieldName: name, multi = false, placeholder, required, markDirty, max, maxWithSelected, readOnly, nameStatus } = props;
  const { t } = useTranslation("core");
  const { trigger } = useFormContext();
  const start: Choice = multi ? none : "";
  const { field, scrollRef, isInvalid, isChanged, message } = useField(
    { name, required, markDirty },
    start,
    multi ? differsAsList : differsAsText,
  );
  const button = useRef<HTMLButtonElement>(null);
  const buttonRef = useForkRef(field.ref, button);
  const chosen = readChosen(field.value, props);
  const [first = ""] = chosen;
  const disabled = props.disabled ?? (multi && !!props.disabledIfNoMax && !max && !first);
  const chips = multi && first ? props.getChipsInfo?.(chosen).filter((chip) => !!chip) : undefined;

  function store(value: Choice, isLeftToCaller?: boolean) {
    if (isLeftToCaller) return;
    field.onChange(value);
    void trigger(name);
  }
  const openDialog = useSelectDialog(
    { ...props, dialogTitle: props.dialogTitle || placeholder },
    {
      surface,
      data: multi ? { selectedIds: chosen, max, maxWithSelected } : { selectedId: first },
      body: {
        onClear: props.onSearchClear,
        disabled: props.itemDisabled,
        disableFilterButton: props.disableFilterButton,
        renderFilterList: props.renderFilterList,
        isNote: props.isNote,
      },
      onSelect(choice) {
        store(choice, props.preventDefaultOnChange);
        props.onChange?.(choice);
      },
    },
  );
  function open() {
    props.onOpen?.();
    openDialog();
  }
  function remove(id: string) {
    store(
      chosen.filter((held) => held !== id),
      props.preventDefaultOnDelete,
    );
    props.onDelete?.(id);
    if (chosen.length === 1) button.current?.focus();
  }
  function clear() {
    store(start, props.preventDefaultOnClear);
    props.onClear?.(multi ? chosen : first);
    button.current?.focus();
  }

  const isLost = !multi && nameStatus === "error";
  function describe() {
    if (multi) return props.showSelectedValues ? chosen.join(", ") : t(`${texts}.select`, { number: chosen.length });
    return isLost ? t("core:components.loadFailed.message") : props.getSelectedName?.(first);
  }
  const Opens = multi ? Add16Regular : ChevronUpDown16Regular;

  return (
    <BoxField
      ref={scrollRef}
      buttonRef={buttonRef}
      label={props.label}
      variant={props.variant}
      className={props.className}
      required={required}
      disabled={disabled}
      readOnly={readOnly}
      isInvalid={isInvalid}
      isChanged={isChanged}
      message={message}
      placeholder={multi ? (placeholder ?? t(`${texts}.title`)) : props.getSelectedName && placeholder}
      above={
        chips?.length ? (
          <ChosenChips
            chips={chips}
            isStacked={!!props.fullWidthOptions}
            // in a row of filters the buttons reach down to the chips where they are made for thumbs
            className={props.variant === "standard" ? "max-sm:pr-20" : ""}
            addition={props.additionalCheapLabel}
            onDelete={readOnly ? undefined : remove}
          />
        ) : undefined
      }
      buttons={
        <>
          {nameStatus === "error" && (
            <TooltipIconButton title={t("core:components.loadFailed.reload")} onClick={props.onReload} buttonProps={{ disabled }}>
              <ArrowClockwise16Regular />
            </TooltipIconButton>
          )}
          {first && (props.allowClear ?? true) && (
            <TooltipIconButton title={t(`${texts}.tooltip.clear`)} onClick={clear} buttonProps={{ disabled }}>
              <Dismiss16Regular />
            </TooltipIconButton>
          )}
          <TooltipIconButton
            title={t(`${texts}.tooltip.chooseFromList`)}
            onClick={open}
            buttonProps={{ disabled, tabIndex: -1, className: isInvalid ? "text-error" : "" }}
          >
            {nameStatus === "loading" ? <CircularProgress aria-hidden size={16} thickness={5} /> : <Opens />}
          </TooltipIconButton>
        </>
      }
      onClick={open}
    >
      {first && (
        <OverflowText
          component="span"
          className={`relative z-10 inline-block align-top [font:inherit] ${isLost ? "text-faint" : "text-inherit"}`}
        >
          {describe()}
        </OverflowText>
      )}
    </BoxField>
  );
}
