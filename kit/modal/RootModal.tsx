/*
 * Draws the open modals as stacked Material UI dialogs, each with a header, a body and buttons.
 * Buttons and header tools name an action, and `run` calls the handlers that the modal holds for
 * it. The cross, Escape and clicks outside take another path, `leave`, which first asks the user
 * if the body reports typed text. The body reaches its own modal through a provider, which also
 * lets it register that check and set handlers after it has mounted.
 */
import { DismissRegular } from "@fluentui/react-icons";
import Button from "@mui/material/Button";
import Dialog, { type DialogProps } from "@mui/material/Dialog";
import DialogActions from "@mui/material/DialogActions";
import DialogContent from "@mui/material/DialogContent";
import useMediaQuery from "@mui/material/useMediaQuery";
import type { Theme } from "@mui/material/styles";
import { useEffect, useId, useRef, type MouseEvent } from "react";
import { useTranslation } from "react-i18next";
import { mergeDeep } from "#core/lib/record.ts";
import { usePageError } from "#core/state/usePageError.ts";
import { TooltipIconButton } from "../feedback/TooltipIconButton.tsx";
import { useUnsavedChangesDialog } from "../form/useConfirmNavigation.tsx";
import { useCloseOnBack } from "../page/useCloseOnBack.ts";
import { CurrentModalProvider } from "./CurrentModal.tsx";
import { handlersOf } from "./modalList.ts";
import { PopoverProvider } from "./Popover.tsx";
import type { ModalButton, ModalTool, OpenModal } from "./types.ts";
import { useTypedTextState } from "./useTypedText.ts";

/** Actions that show a loading indicator on their button. With `loadingActions`, a modal can exclude some of them, but not add others. */
const slowActions = ["submit", "assign", "invite", "confirm", "decline"];

/**
 * An action has to be in both lists. With `loadingActions` set to ["submit", "close"], a loading
 * modal shows the indicator on "submit" only: "close" is not a slow action, and "confirm" is
 * excluded.
 */
function isActionLoading({ status, loadingActions = slowActions }: OpenModal, action = "") {
  return status === "loading" && slowActions.includes(action) && loadingActions.includes(action);
}

/** Renders the open modals; the last one is on top. */
export function RootModal({ list }: { list: OpenModal[] }) {
  const { pageError } = usePageError();
  // Unmounts all dialogs while the page shows an error, although the manager still lists them.
  // Input kept only in their components is lost.
  if (pageError) return null;
  // Keyed by id, so that a body keeps its state when another modal is opened or closed. With three
  // modals, index 0 has the backdrop and index 2 is usable; a single modal is both first and top.
  return list.map((modal, index) => <ModalWindow key={modal.id} modal={modal} isFirst={index === 0} isTop={index === list.length - 1} />);
}

function ModalWindow({ modal, isFirst, isTop }: { modal: OpenModal; isFirst: boolean; isTop: boolean }) {
  const isPhone = useMediaQuery((theme: Theme) => theme.breakpoints.down("sm"));
  const titleId = useId();
  const body = useRef<HTMLDivElement>(null);
  const { id, title, buttons = [], renderButtons, component, data, dialogContentProps } = modal;
  // Calls each handler with the modal's id, so one handler can serve several modals. Without a
  // handler, nothing happens.
  const run = (action?: string) => handlersOf(modal, action).forEach((handler) => handler(id, action!));

  const { hasTypedText, setTypedTextCheck } = useTypedTextState();
  const { openDialog, closeDialog } = useUnsavedChangesDialog();
  // Withdraws an open question about unsaved text when the modal itself disappears, for example
  // because it was closed by code.
  useEffect(() => closeDialog, [closeDialog]);
  // For the close icon, Escape and clicks outside. Buttons with a label are not clicked by accident, so they close without asking.
  const leave = () => (hasTypedText() ? openDialog(() => run("close")) : run("close"));
  useCloseOnBack(isTop, leave);

  // Ignores the second click of a double click that opened the modal.
  const wasClicked = useRef(false);
  function ignoreDoubleClick(event: MouseEvent) {
    // `detail` is the number of consecutive clicks. If a double click opened the modal, its second
    // click arrives with 2 before any other and is stopped in the capture phase, before a button
    // sees it. After a first click with 1, or with 0 from the keyboard, later double clicks pass.
    if (event.detail > 1 && !wasClicked.current) event.stopPropagation();
    else wasClicked.current = true;
  }

  const dialogProps = mergeDeep<Partial<DialogProps>>(
    { maxWidth: "sm", fullWidth: true, fullScreen: isPhone, onClose: leave },
    modal.dialogProps,
  );
  // Covered modals stay mounted to preserve their input, but are invisible and inert.
  const coveredClassName = isTop ? "" : "[&>.MuiDialog-container]:opacity-0!";
  // Props after the spread cannot be overridden by the modal's `dialogProps`, and its class name
  // is appended. Only the first modal has a backdrop, so that further ones do not darken the page
  // again. If `renderButtons` returns null or undefined, the standard buttons appear.
  return (
    <Dialog
      {...dialogProps}
      open
      onClickCapture={ignoreDoubleClick}
      hideBackdrop={!isFirst}
      aria-labelledby={title ? titleId : undefined}
      inert={!isTop}
      disableEnforceFocus={!isTop}
      className={`[&_.MuiButton-outlined]:bg-transparent ${coveredClassName} ${dialogProps.className ?? ""}`}
    >
      <ModalHeader modal={modal} titleId={titleId} run={run} leave={leave} />
      <DialogContent ref={body} {...dialogContentProps} className={`p-0 ${dialogContentProps?.className ?? ""}`}>
        <CurrentModalProvider id={id} data={data} body={body} setTypedTextCheck={setTypedTextCheck}>
          {/* The page's popover is rendered outside the dialogs, so they need their own. */}
          <PopoverProvider>{component}</PopoverProvider>
        </CurrentModalProvider>
      </DialogContent>
      {buttons.length > 0 &&
        (renderButtons?.(buttons, id, run) ?? (
          <ModalButtons modal={modal} buttons={buttons} size={isPhone ? "large" : "medium"} run={run} />
        ))}
    </Dialog>
  );
}

type RunAction = (action?: string) => void;
type ModalHeaderProps = { modal: OpenModal; titleId: string; run: RunAction; leave: () => void };

function ModalHeader({ modal, titleId, run, leave }: ModalHeaderProps) {
  const { t } = useTranslation("core");
  const { title, subtitle, headIcon, toolbar = [], showCrossButton } = modal;
  // A subtitle or head icon alone does not produce a header. A title always does, so the dialog's
  // `aria-labelledby` finds its heading.
  if (!title && !showCrossButton && toolbar.length === 0) return null;
  return (
    <header className={`relative flex flex-none items-center gap-2 overflow-hidden pr-2.5 pl-5 ${subtitle ? "py-3" : "min-h-13 pt-1"}`}>
      <div className="min-w-0 flex-1">
        <h2 id={titleId} className="truncate text-[16px]/[24px] font-bold tracking-[-0.015em] text-ink">
          {title}
        </h2>
        {subtitle && <p className="truncate text-xs text-muted">{subtitle}</p>}
      </div>
      {headIcon && <span className="pointer-events-none absolute -top-4 -right-4 text-[96px] opacity-5">{headIcon}</span>}
      {toolbar.map((tool, index) => (
        <HeaderTool key={index} tool={tool} run={run} />
      ))}
      {showCrossButton && (
        <TooltipIconButton title={t("core:components.rootModal.tooltip.close")} onClick={leave}>
          <DismissRegular fontSize={20} />
        </TooltipIconButton>
      )}
    </header>
  );
}

function HeaderTool({ tool, run }: { tool: ModalTool; run: RunAction }) {
  // Here `icon` holds a complete control that handles its own clicks, so `run` is not involved.
  if (tool.type === "component") return <div>{tool.icon}</div>;
  return (
    <TooltipIconButton title={tool.label} onClick={() => run(tool.action)}>
      {tool.icon}
    </TooltipIconButton>
  );
}

type ModalButtonsProps = { modal: OpenModal; buttons: ModalButton[]; size: "medium" | "large"; run: RunAction };

/**
 * A button's own properties may replace the size, but not the disabled and loading state or the
 * click handler set after them. For example, "submit" stays disabled until a form has registered
 * its handler, whereas a button without an action is disabled only by its own property.
 */
const ModalButtons = ({ modal, buttons, size, run }: ModalButtonsProps) => (
  <DialogActions className="flex-col items-stretch gap-2 md:flex-row md:items-center md:justify-end" disableSpacing>
    {buttons.map(({ title, action, ...button }, index) => (
      <Button
        key={button.id ?? index}
        size={size}
        {...button}
        // Disabled while the body with the handler is loading.
        disabled={button.disabled || (!!action && !handlersOf(modal, action).length)}
        // With `false` instead of `undefined`, the button would contain an empty element for the indicator.
        loading={isActionLoading(modal, action) || undefined}
        onClick={() => run(action)}
      >
        {title}
      </Button>
    ))}
  </DialogActions>
);
