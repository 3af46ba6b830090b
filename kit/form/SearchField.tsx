import { Dismiss16Regular, Search16Regular } from "@fluentui/react-icons";
import IconButton from "@mui/material/IconButton";
import InputAdornment from "@mui/material/InputAdornment";
import type { OutlinedInputProps } from "@mui/material/OutlinedInput";
import { Fragment, memo, useState, type ReactNode } from "react";
import { useTranslation } from "react-i18next";
import { isIosDevice } from "#core/device/device.ts";
import { ClampedTooltip } from "../feedback/ClampedTooltip.tsx";
import { withoutEnter } from "./enterKey.ts";
import { TextInput } from "./TextInput.tsx";

type SearchFieldProps = {
  onChange: (text: string) => void;
  /** Told of the clear button in place of `onChange`; without a form of its own only. */
  onClear?: () => void;
  /** What the field starts with; without a form of its own, what it shows. */
  search?: string;
  placeholder?: string;
  error?: boolean;
  /** A plain input whose text the caller keeps, for places inside another form. */
  disableFormWrapper?: boolean;
  /** Such an input at the top of a card, which it fills from edge to edge. */
  isBar?: boolean;
  endAdornments?: ReactNode[];
  /** Of the input element. */
  inputProps?: OutlinedInputProps["inputProps"];
  /** A surface of its own, for where it lies on the page's ground. */
  withBg?: boolean;
  flexAuto?: boolean;
  className?: string;
};

type InputOptions = Pick<SearchFieldProps, "placeholder" | "error" | "endAdornments" | "inputProps"> & { text: string; clear: () => void };

function useSearchInput({ text, clear, placeholder, error, endAdornments = [], inputProps }: InputOptions): Partial<OutlinedInputProps> {
  const { t } = useTranslation("core");
  const label = t("core:components.searchField.tooltip.clear");
  return {
    className: error ? "[--frame-focus:var(--error-line)] [&_fieldset]:border-error-line!" : undefined,
    inputProps: { "aria-label": placeholder, enterKeyHint: "search", ...inputProps },
    startAdornment: (
      <InputAdornment position="start">
        <Search16Regular />
      </InputAdornment>
    ),
    endAdornment: (
      <InputAdornment position="end">
        {endAdornments.map((adornment, index) => (
          <Fragment key={index}>{adornment}</Fragment>
        ))}
        <span inert={!text} className={`overflow-hidden transition-all duration-120 ${text ? "w-6 opacity-100" : "w-0 opacity-0"}`}>
          <ClampedTooltip title={label}>
            <IconButton size="small" aria-label={label} onClick={clear}>
              <Dismiss16Regular />
            </IconButton>
          </ClampedTooltip>
        </span>
      </InputAdornment>
    ),
  };
}

const size = "min-w-28 flex-auto";
/** These devices open their keyboard only for the touch that brought the field up. */
const focusOnIos = (input: HTMLInputElement | null) => {
  if (isIosDevice()) input?.focus();
};

/** The search of lists, pickers and trees. It tells of every change at once; whoever loads something waits himself. */
export const SearchField = memo(({ disableFormWrapper = false, ...props }: SearchFieldProps) =>
  disableFormWrapper ? <PlainSearch {...props} /> : <SearchForm {...props} />,
);

function PlainSearch({ search = "", onChange, onClear = () => onChange(""), placeholder, isBar, ...props }: SearchFieldProps) {
  const input = useSearchInput({ ...props, placeholder, text: search, clear: onClear });
  if (isBar) input.className = `${bar} ${input.className ?? ""}`;
  return (
    <TextInput
      className={size}
      placeholder={placeholder}
      value={search}
      inputRef={focusOnIos}
      onChange={({ target }) => onChange(target.value)}
      slotProps={{ input }}
    />
  );
}

// the bar fills its place from edge to edge: its border is the surface around it
const bar =
  "h-11 gap-2.5 rounded-[inherit] bg-transparent px-4 [&_fieldset]:border-transparent " +
  "focus-within:shadow-[inset_0_0_0_2px_var(--frame-focus,var(--accent-focus))]";

function SearchForm({ search = "", onChange, placeholder, withBg = false, flexAuto = true, className = "", ...props }: SearchFieldProps) {
  const [text, setText] = useState(search);
  function change(next: string) {
    setText(next);
    onChange(next);
  }
  const input = useSearchInput({ ...props, placeholder, text, clear: () => change("") });
  const ground = withBg ? "rounded-lg border border-line bg-surface" : "border-b border-line";
  return (
    <form
      noValidate
      role="search"
      aria-label={placeholder}
      className={`${ground} ${flexAuto ? "flex-auto" : ""} ${className}`}
      {...withoutEnter}
    >
      <TextInput
        id="search"
        className={size}
        placeholder={placeholder}
        value={text}
        inputRef={focusOnIos}
        onChange={({ target }) => change(target.value)}
        slotProps={{ input: { ...input, className: `${bar} ${input.className ?? ""}` } }}
      />
    </form>
  );
}
