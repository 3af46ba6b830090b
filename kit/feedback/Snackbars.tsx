/*
 * Turns queued messages into notistack snackbars and draws them in a live region attached directly
 * to the page body. `Snackbars` receives the queue as a prop, enqueues each message under its own
 * key, then passes the same batch back through `onShown`. notistack renders each one with
 * `Snackbar`, whichever variant it has. The region is created once when the module loads, so it
 * exists before the first message and is shared by every render.
 */
import { CheckmarkCircleRegular, DismissRegular, ErrorCircleRegular, InfoRegular, WarningRegular } from "@fluentui/react-icons";
import IconButton from "@mui/material/IconButton";
import { closeSnackbar, enqueueSnackbar, SnackbarProvider, type CustomContentProps } from "notistack";
import { useEffect, type Ref } from "react";
import { useTranslation } from "react-i18next";
import { SnackbarContent } from "./SnackbarContent.tsx";
import { subscribeToSubmits, type QueuedMessage, type SnackbarVariant } from "./SnackbarHost.tsx";

const variantStyles = {
  success: { icon: CheckmarkCircleRegular, color: "text-success" },
  error: { icon: ErrorCircleRegular, color: "text-error" },
  warning: { icon: WarningRegular, color: "text-warning" },
  info: { icon: InfoRegular, color: "text-info" },
};

function Snackbar({ id, message, variant, ref }: CustomContentProps & { ref?: Ref<HTMLDivElement> }) {
  const { t } = useTranslation("core");
  // notistack also has a "default" variant, which has no entry in the table and so gets the info
  // icon and colour.
  const { icon: Icon, color } = variantStyles[variant as SnackbarVariant] ?? variantStyles.info;
  // An error stays tied to the form: the next submit closes it. What `subscribeToSubmits` returns
  // serves as the effect's cleanup, ending the subscription when the snackbar unmounts.
  useEffect(() => {
    if (variant !== "error") return;
    return subscribeToSubmits(() => closeSnackbar(id));
  }, [id, variant]);

  return (
    <div
      ref={ref}
      role={variant === "error" ? "alert" : "status"}
      className="group relative flex w-96 max-w-full gap-2.5 overflow-hidden rounded-lg border border-line-raised bg-raised py-[11px] pr-3 pl-4 shadow-float"
    >
      <span className={`absolute inset-y-0 left-0 w-1 bg-current ${color}`} />
      <Icon fontSize={20} className={`flex-none ${color}`} />
      {message}
      <IconButton
        size="small"
        className="-my-1 -mr-1 ml-auto size-6 opacity-0 group-hover:opacity-100 after:absolute after:-inset-2 focus-visible:opacity-100 pointer-coarse:opacity-100"
        aria-label={t("core:hooks.snackbarInitiator.buttons.close")}
        onClick={() => closeSnackbar(id)}
      >
        <DismissRegular fontSize={16} />
      </IconButton>
    </div>
  );
}

const Components = { success: Snackbar, error: Snackbar, warning: Snackbar, info: Snackbar, default: Snackbar };

const isPhone = () => matchMedia("(width < 576px)").matches;

/** Creates the live region of the messages. Open dialogs hide the rest of the page from screen readers, but not this region. */
function createRegion() {
  const region = document.body.appendChild(document.createElement("div"));
  new MutationObserver(() => {
    // Removing the attribute triggers the observer a second time, and this check ends that run.
    if (!region.hasAttribute("aria-hidden")) return;
    region.removeAttribute("aria-hidden");
    // On phones, earlier messages would cover the dialog's buttons.
    if (isPhone() && region.hasChildNodes()) closeSnackbar();
  }).observe(region, { attributeFilter: ["aria-hidden"] });
  return region;
}
const region = createRegion();

/** Shows up to three messages at the bottom left, without duplicates. */
export function Snackbars({ messages, onShown }: { messages: QueuedMessage[]; onShown: (shown: QueuedMessage[]) => void }) {
  useEffect(() => {
    if (!messages.length) return;
    for (const { key, variant, notification } of messages)
      enqueueSnackbar(<SnackbarContent notification={notification} />, { variant, key });
    // Called after the loop, so the owner learns of the batch only once all of it is enqueued.
    onShown(messages);
  }, [messages, onShown]);
  return (
    <SnackbarProvider
      domRoot={region}
      maxSnack={3}
      // Positioned above the bar with a form's buttons.
      classes={{ containerRoot: "bottom-14!" }}
      preventDuplicate
      anchorOrigin={{ vertical: "bottom", horizontal: "left" }}
      Components={Components}
    />
  );
}
