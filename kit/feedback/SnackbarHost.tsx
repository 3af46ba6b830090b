import { createContext, Suspense, use, useCallback, useEffect, useMemo, useState, type ReactNode } from "react";
import { lazyNamed, loadWhenIdle } from "#core/lazy.ts";
import { layers } from "../theme/layers.ts";
import { SnackbarContent, type SnackbarMessage } from "./SnackbarContent.tsx";

export type SnackbarVariant = "success" | "error" | "warning" | "info";
/** The key identifies duplicates by their content. */
export type QueuedMessage = { key: string; notification: SnackbarMessage; variant: SnackbarVariant };

type Show = (notification: SnackbarMessage, variant?: SnackbarVariant) => void;
const ShowContext = createContext<Show>(() => {});

const noDelay = 0;
const Snackbars = lazyNamed(() => import("./Snackbars.tsx"), "Snackbars", noDelay, PlainMessages);
// Loads before other deferred code, because it also reports a lost connection.
loadWhenIdle(Snackbars.preload);

/** Fallback if the connection is lost before the snackbar's code has loaded. */
function PlainMessages({ messages }: { messages: QueuedMessage[] }) {
  return (
    <div className="fixed bottom-14 left-5 w-96 max-w-[calc(100%-40px)]" style={{ zIndex: layers.snackbar }}>
      {messages.slice(-1).map(({ key, notification }) => (
        <div key={key} role="alert" className="rounded-lg border border-line-raised bg-raised px-4 py-[11px] shadow-float">
          <SnackbarContent notification={notification} />
        </div>
      ))}
    </div>
  );
}

const commands = "[role=menuitem], [role=dialog] button";

/** Calls back when a form is submitted or a command is selected in a menu or dialog. */
export function subscribeToSubmits(listener: () => void) {
  const onClick = ({ target }: Event) => target instanceof Element && target.closest(commands) && listener();
  addEventListener("submit", listener, { capture: true });
  addEventListener("click", onClick, { capture: true });
  return () => {
    removeEventListener("submit", listener, { capture: true });
    removeEventListener("click", onClick, { capture: true });
  };
}

/** Number of submissions. Each of them closes the current error messages. */
let submitCount = 0;
const countSubmit = () => void submitCount++;

/** Host of snackbars. Their component loads after the first screen. */
export function SnackbarHost({ children }: { children: ReactNode }) {
  const [messages, setMessages] = useState<QueuedMessage[]>([]);
  const [isNeeded, setNeeded] = useState(false);
  useEffect(() => subscribeToSubmits(countSubmit), []);

  const show = useCallback<Show>((notification, variant = "info") => {
    // The number of submissions makes an error differ from the same error before, so that it is shown again.
    const key = JSON.stringify([variant, notification, variant === "error" && submitCount]);
    setMessages((queued) => [...queued, { key, notification, variant }]);
    setNeeded(true);
  }, []);
  /** Removes displayed messages from the queue, but keeps those that were added in the meantime. */
  const remove = useCallback((shown: QueuedMessage[]) => setMessages((queued) => queued.filter((one) => !shown.includes(one))), []);

  return (
    <ShowContext value={show}>
      {children}
      <Suspense>{isNeeded && <Snackbars messages={messages} onShown={remove} />}</Suspense>
    </ShowContext>
  );
}

export function useSnackbarInitiator() {
  const show = use(ShowContext);
  return useMemo(() => ({ show }), [show]);
}
