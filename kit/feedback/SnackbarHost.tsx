import { createContext, Suspense, use, useCallback, useEffect, useMemo, useState, type ReactNode } from "react";
import { lazyNamed, loadWhenIdle } from "#core/lazy.ts";
import { layers } from "../theme/layers.ts";
import { SnackbarContent, type SnackbarMessage } from "./SnackbarContent.tsx";

export type SnackbarVariant = "success" | "error" | "warning" | "info";
/** The key tells duplicates apart by what they say. */
export type Announcement = { key: string; notification: SnackbarMessage; variant: SnackbarVariant };

type Show = (notification: SnackbarMessage, variant?: SnackbarVariant) => void;
const ShowContext = createContext<Show>(() => {});

const Snackbars = lazyNamed(() => import("./Snackbars.tsx"), "Snackbars", 0, PlainMessages);
// before anything else that can wait: it also tells that the connection is lost
loadWhenIdle(Snackbars.preload);

/** A connection may be lost before the code has come that shows messages well. */
function PlainMessages({ announcements }: { announcements: Announcement[] }) {
  return (
    <div className="fixed bottom-14 left-5 w-96 max-w-[calc(100%-40px)]" style={{ zIndex: layers.snackbar }}>
      {announcements.slice(-1).map(({ key, notification }) => (
        <div key={key} role="alert" className="rounded-lg border border-line-raised bg-raised px-4 py-[11px] shadow-float">
          <SnackbarContent notification={notification} />
        </div>
      ))}
    </div>
  );
}

const commands = "[role=menuitem], [role=dialog] button";

/** Tells when a form is sent, or a command given in a menu or a dialog. */
export function subscribeToSubmits(listener: () => void) {
  const onClick = ({ target }: Event) => target instanceof Element && target.closest(commands) && listener();
  addEventListener("submit", listener, { capture: true });
  addEventListener("click", onClick, { capture: true });
  return () => {
    removeEventListener("submit", listener, { capture: true });
    removeEventListener("click", onClick, { capture: true });
  };
}

/** Whoever tries again has read what went wrong: that message goes, and may come back. */
let tries = 0;
const countTry = () => void tries++;

/** Where messages appear. What draws them is not needed for the first screen. */
export function SnackbarHost({ children }: { children: ReactNode }) {
  const [announcements, setAnnouncements] = useState<Announcement[]>([]);
  const [isNeeded, setNeeded] = useState(false);
  useEffect(() => subscribeToSubmits(countTry), []);

  const show = useCallback<Show>((notification, variant = "info") => {
    const key = JSON.stringify([variant, notification, variant === "error" && tries]);
    setAnnouncements((waiting) => [...waiting, { key, notification, variant }]);
    setNeeded(true);
  }, []);
  /** Another one may have come while these were drawn. */
  const remove = useCallback((shown: Announcement[]) => setAnnouncements((waiting) => waiting.filter((one) => !shown.includes(one))), []);

  return (
    <ShowContext value={show}>
      {children}
      <Suspense>{isNeeded && <Snackbars announcements={announcements} onShown={remove} />}</Suspense>
    </ShowContext>
  );
}

export function useSnackbarInitiator() {
  const show = use(ShowContext);
  return useMemo(() => ({ show }), [show]);
}
