import { Dismiss16Regular, Search16Regular } from "@fluentui/react-icons";
import { Fragment, memo, useState, type ComponentProps, type MouseEvent, type ReactNode } from "react";
import { isIosDevice } from "#core/device/device.ts";
import { useCoreTranslations } from "#core/i18n/CoreTranslations.tsx";
import { lightTooltip } from "../feedback/lightTooltip.tsx";
import { withoutEnter } from "./enterKey.ts";

type CommonProps = {
  onChange: (text: string) => void;
  /** Label of the clear button, if it does more than clearing. */
  clearLabel?: string;
  /** Initial value, or the current one if the caller controls the field. */
  search?: string;
  placeholder?: string;
  error?: boolean;
  endAdornments?: ReactNode[];
  /** Props of the input element. */
  inputProps?: ComponentProps<"input">;
};

/** Only for fields with `disableFormWrapper`. */
type ControlledProps = {
  /** Called by the clear button instead of `onChange`. */
  onClear?: () => void;
  /** Fills the top of a card from edge to edge. */
  isBar?: boolean;
};

/** Only for fields without `disableFormWrapper`. */
type OwnFormProps = {
  /** Adds a background, for use directly on the page. */
  withBg?: boolean;
  flexAuto?: boolean;
  className?: string;
};

type SearchFieldProps = CommonProps &
  ControlledProps &
  OwnFormProps & {
    /** Lets the caller control the field, for use inside another form. By default, the field has its own form and state. */
    disableFormWrapper?: boolean;
  };

/** Search field of lists, pickers and trees. Reports each change immediately; callers debounce their requests. */
export const SearchField = memo(({ disableFormWrapper = false, ...props }: SearchFieldProps) =>
  disableFormWrapper ? <ControlledSearch {...props} /> : <SearchForm {...props} />,
);

const ControlledSearch = ({ search = "", onClear, ...props }: CommonProps & ControlledProps) => (
  <SearchInput text={search} clear={onClear ?? (() => props.onChange(""))} {...props} />
);

function SearchForm({ search = "", onChange, withBg = false, flexAuto = true, className = "", ...props }: CommonProps & OwnFormProps) {
  const [text, setText] = useState(search);
  function change(next: string) {
    setText(next);
    onChange(next);
  }
  const background = withBg ? "rounded-lg border border-line bg-surface" : "border-b border-line";
  return (
    <form
      noValidate
      role="search"
      aria-label={props.placeholder}
      className={`${background} ${flexAuto ? "flex-auto" : ""} ${className}`}
      {...withoutEnter}
    >
      <SearchInput {...props} id="search" isBar text={text} onChange={change} clear={() => change("")} />
    </form>
  );
}

/** iOS opens its keyboard only if the focus moves during the touch event. */
const focusOnIos = (input: HTMLInputElement | null) => {
  if (isIosDevice()) input?.focus();
};

// The field fills its container, whose border shows the focus.
const barClassName = "h-11 gap-2.5 rounded-[inherit] px-4 focus-within:shadow-[inset_0_0_0_2px_var(--frame-focus)]";
const boxClassName =
  "min-h-8 gap-1.5 rounded-md border border-control bg-field pr-[7px] pl-[9px] hover:border-control-hover focus-within:border-(--frame-focus)! focus-within:shadow-[0_0_0_3px_var(--frame-ring)] max-sm:min-h-10";
const focusColors = "[--frame-focus:var(--accent-focus)] [--frame-ring:var(--ring)]";
const errorColors = "border-error-line! [--frame-focus:var(--error-line)] [--frame-ring:var(--error-ring)]";
const toolsClassName =
  "flex flex-none items-center text-muted [&_button]:-mr-1 [&_button]:size-6 [&_button]:rounded-sm [&_button+button]:ml-1.5 max-sm:[&_button]:-mr-2 max-sm:[&_button]:h-9.5 max-sm:[&_button]:w-10";

type SearchInputProps = Omit<CommonProps, "search"> & {
  isBar?: boolean;
  id?: string;
  text: string;
  clear: () => void;
};

/** Custom input, because MUI's text field would add too much code to the first screen. */
function SearchInput(props: SearchInputProps) {
  const { id, text, clear, onChange, placeholder, error, isBar, endAdornments = [], inputProps } = props;
  const { t } = useCoreTranslations();
  const label = props.clearLabel ?? t("core:components.searchField.tooltip.clear");
  function handleClear({ currentTarget }: MouseEvent<HTMLElement>) {
    // Keeps the focus, since the button disappears with the text.
    currentTarget.closest("label")?.control?.focus();
    clear();
  }
  return (
    // oxlint-disable-next-line jsx-a11y/label-has-associated-control -- the input has its own name; the label extends its clickable area
    <label
      className={`flex w-full min-w-28 flex-auto cursor-text items-center tracking-[-.003em] text-ink max-sm:text-[16px] ${isBar ? barClassName : boxClassName} ${error ? errorColors : focusColors}`}
    >
      <Search16Regular className="flex-none text-muted" />
      <input
        id={id}
        type="text"
        value={text}
        placeholder={placeholder}
        aria-label={placeholder}
        aria-invalid={error}
        enterKeyHint="search"
        ref={focusOnIos}
        onChange={({ target }) => onChange(target.value)}
        className="h-7.5 w-full min-w-0 flex-1 text-ellipsis outline-0 placeholder:text-faint placeholder:opacity-100"
        {...inputProps}
      />
      <span className={toolsClassName}>
        {endAdornments.map((adornment, index) => (
          <Fragment key={index}>{adornment}</Fragment>
        ))}
        <span inert={!text} className={`flex overflow-hidden transition-all duration-120 ${text ? "w-6 opacity-100" : "w-0 opacity-0"}`}>
          <button type="button" aria-label={label} className="icon-button" onClick={handleClear} {...lightTooltip(() => label)}>
            <Dismiss16Regular />
          </button>
        </span>
      </span>
    </label>
  );
}
