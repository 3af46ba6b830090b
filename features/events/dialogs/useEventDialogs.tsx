import { Suspense, useEffect } from "react";
import { useTranslation } from "react-i18next";
import { useLocation } from "react-router";
import { useChangeEffect } from "#core/hooks/useChangeEffect.ts";
import { loadWhenIdle } from "#core/lazy.ts";
import { noop } from "#core/requests/errors.ts";
import { useBackUrl } from "#core/navigation/useWayBack.ts";
import { useCan } from "#core/session/useAuth.ts";
import { Spinner } from "#kit/feedback/Spinner.tsx";
import { useModalManager } from "#kit/modal/ModalManagerContext.ts";
import type { ModalConfig } from "#kit/modal/types.ts";
import { useLatest } from "#kit/select/useLatest.ts";
import { EventsForm, EventsInfoModal } from "./EventsInfoModal.tsx";

/** Rendered as a component, so that it follows changes of the language. */
function Title({ name }: { name: "create" | "info" }) {
  const { t } = useTranslation("events");
  return t(`events:page.list.openModalTitle.${name}`);
}

/**
 * Opens the dialogs above the calendar according to the address. Closing one returns to the calendar's address. `reload` reloads the
 * calendar.
 */
export function useEventDialogs({ reload }: { reload: () => void }) {
  const canPlan = useCan()("events.module.write");
  const { open, closeAll } = useModalManager();
  const leave = useBackUrl("/calendar");
  const latestReload = useLatest(reload);
  const { pathname, search } = useLocation();
  const asked = pathname.split("/")[2];

  useEffect(() => void (canPlan && loadWhenIdle(EventsForm.preload)), [canPlan]);
  useChangeEffect(() => {
    if (!asked) return undefined;
    // the list of a day links here
    closeAll();
    let isShown = true;
    const back = () => void (isShown && leave());
    const loadAgain = () => latestReload.current();
    const show = (config: ModalConfig) => open({ preventDefaultClose: true, actions: { close: back }, ...config });
    if (asked !== "new") {
      // the user may want to edit the event
      if (canPlan) void EventsForm.preload().catch(noop);
      const place = new URLSearchParams(search);
      const times = { start: place.get("start"), end: place.get("end"), child: place.get("child") };
      show({
        id: "events-info",
        title: <Title name="info" />,
        toolbar: [],
        component: <EventsInfoModal asked={{ eventId: asked, ...times }} leave={back} reload={loadAgain} />,
      });
    } else if (canPlan) {
      const done = () => {
        loadAgain();
        back();
      };
      show({
        title: <Title name="create" />,
        component: (
          <Suspense fallback={<Spinner className="mx-auto flex my-16" />}>
            <EventsForm onDone={done} onLeave={back} />
          </Suspense>
        ),
      });
    } else back();
    return () => {
      isShown = false;
      // questions opened from this dialog belong to its address too
      closeAll();
    };
  }, [asked, search]);
}
