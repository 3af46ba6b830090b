import FormControl from "@mui/material/FormControl";
import FormHelperText from "@mui/material/FormHelperText";
import InputLabel, { type InputLabelProps } from "@mui/material/InputLabel";
import { useEffect, useId, useRef, useState, type AriaAttributes, type ReactNode, type Ref } from "react";
import { useTranslation } from "react-i18next";
import type { RequestStatus } from "#core/requests/errors.ts";
import { OverlaySpinner } from "../feedback/Spinners.tsx";
import { EditorTabs, type EditorTab } from "./EditorTabs.tsx";

export type EditorFrameOptions = {
  title?: ReactNode;
  titleProps?: InputLabelProps & { bold?: boolean };
  /** Accessible name of a text without a title. */
  "aria-label"?: string;
  error?: boolean;
  /** Helper text or error. */
  helperText?: ReactNode;
  status?: RequestStatus;
  /** Shows the preview, and disables all controls. */
  readOnly?: boolean;
  /** Initial tab. By default, read-only fields open the preview and others the editor. */
  defaultShowType?: EditorTab;
  onEditorTab?: () => void;
  onPreviewTab?: () => void;
  /** Rendered at the end of the bar below the text, such as a submit button. */
  tabsEnd?: ReactNode;
  className?: string;
};

type EditorFrameProps = EditorFrameOptions & {
  isChanged?: boolean;
  /** Text for screen readers in read-only mode, because they ignore inert content. */
  plainText?: string;
  /** Renders the editor with the attributes that connect it to its title and message. */
  editor: (ariaProps: AriaAttributes & { id: string }) => ReactNode;
  preview: ReactNode;
  ref?: Ref<HTMLDivElement>;
};

/** Dirty mark next to the first line, below the toolbar. */
const dirtyMark =
  "before:absolute before:top-2.5 before:left-0 before:z-10 before:h-5 before:w-1 before:rounded-r-sm before:bg-accent-mark has-[[role=toolbar]]:before:top-[46px] max-sm:has-[[role=toolbar]]:before:top-[54px]";
const idle = "border-control hover:border-control-hover [&:is(:focus-within,:has([data-open]))]:border-accent-focus!";
/** Also shows the focus ring while the format menu, which is rendered in a portal, is open. */
const focusRing = "bg-field [&:is(:focus-within,:has([data-open]))]:shadow-[0_0_0_3px_var(--halo)]";

/** Keeps the message visible above the form's buttons, even if the text is longer than the window. */
const stickyMessage =
  "in-[.CardBox]:sticky in-[.CardBox]:bottom-14 in-[.CardBox]:z-10 in-[.CardBox]:mt-0 in-[.CardBox]:bg-surface in-[.CardBox]:py-1";

function frameClasses({ readOnly, error, isChanged }: EditorFrameProps) {
  const background = readOnly
    ? "bg-sunken *:[[role=tablist]]:opacity-50"
    : `${focusRing} ${error ? "[--halo:var(--error-ring)]" : "[--halo:var(--ring)]"}`;
  if (error) return `${background} border-error-line`;
  if (isChanged) return `${background} border-accent-focus ${dirtyMark}`;
  return `${background} ${readOnly ? "border-line" : idle}`;
}

/** Frame of a long text field: title, editor or preview, and message. */
export function EditorFrame(props: EditorFrameProps) {
  const { title, titleProps, error = false, helperText, status, readOnly = false, defaultShowType, className = "" } = props;
  const { bold, ...labelProps } = titleProps ?? {};
  const { t } = useTranslation("core");
  const defaultTab = readOnly ? "preview" : "editor";
  const [tab, setTab] = useState<EditorTab>(defaultShowType ?? defaultTab);
  const [minHeight, setMinHeight] = useState<number>();
  const panel = useRef<HTMLDivElement>(null);
  const id = useId();
  const isLoading = status === "loading";

  useEffect(() => {
    if (!defaultShowType) setTab(defaultTab);
  }, [defaultTab, defaultShowType]);

  function selectTab(next: EditorTab) {
    if (next === tab) return;
    // Preserves the height, so that the tabs do not move under the pointer.
    setMinHeight(next === "preview" ? panel.current!.offsetHeight : undefined);
    (next === "editor" ? props.onEditorTab : props.onPreviewTab)?.();
    setTab(next);
  }
  const ariaProps = {
    id,
    "aria-labelledby": title ? `${id}-title` : undefined,
    "aria-label": title ? undefined : (props["aria-label"] ?? t("core:components.textEditor.tabLabel.editor")),
    "aria-describedby": helperText ? `${id}-message` : undefined,
    "aria-invalid": error,
    "aria-required": titleProps?.required,
  };

  return (
    <FormControl ref={props.ref} fullWidth error={error}>
      {title && (
        <InputLabel
          {...labelProps}
          id={`${id}-title`}
          htmlFor={id}
          className={`${bold ? "font-semibold" : ""} ${labelProps.className ?? ""}`}
        >
          {title}
        </InputLabel>
      )}
      <div
        inert={readOnly || isLoading}
        className={`relative overflow-clip rounded-md border transition-colors ${frameClasses(props)} ${className}`}
      >
        <div
          ref={panel}
          role="tabpanel"
          id={`${id}-panel`}
          aria-labelledby={`${id}-${tab}`}
          style={{ minHeight }}
          className={readOnly ? "min-h-16" : "min-h-37"}
        >
          {tab === "editor" ? props.editor(ariaProps) : <div className="px-3 py-2.5 wrap-anywhere">{props.preview}</div>}
        </div>
        <EditorTabs id={id} current={tab} onOpen={selectTab} end={props.tabsEnd} />
        {isLoading && <OverlaySpinner className="bg-veil" />}
      </div>
      {readOnly && <p className="sr-only">{props.plainText}</p>}
      {helperText && (
        <FormHelperText id={`${id}-message`} className={stickyMessage}>
          {helperText}
        </FormHelperText>
      )}
    </FormControl>
  );
}
