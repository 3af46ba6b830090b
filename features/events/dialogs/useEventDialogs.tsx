import { Suspense, useEffect } from "react";
import { useTranslation } from "react-i18next";
import { useLocation } from "react-router";
import { useEffectOn } from "#core/hooks/useEffectOn.ts";
import { loadWhenIdle } from "#core/lazy.ts";
import { noop } from "#core/requests/errors.ts";
import { useNavigateBack } from "#core/navigation/useNavigateBack.ts";
import { useCan } from "#core/session/useAuth.ts";
import { Spinner } from "#kit/feedback/Spinner.tsx";
import { useModalManager } from "#kit/modal/ModalManagerContext.ts";
import type { ModalConfig } from "#kit/modal/types.ts";
import { useLatest } from "#kit/select/useLatest.ts";
import { EventsForm, EventsInfoModal } from "./EventsInfoModal.tsx";

/** Rendered as a component, so that it updates when the language changes. */
function Title({ name }: { name: "create" | "info" }) {
  const { t } = useTranslation("events");
  return t(`events:page.list.openModalTitle.${name}`);
}

/** Opens the dialog in the URL over the calendar. Closing it returns to the calendar. `reload` reloads the calendar. */
export function useEventDialogs({ reload }: { reload: () => void }) {
  const canCreate = useCan()("events.module.write");
  const { open, closeAll } = useModalManager();
  const backToCalendar = useNavigateBack("/calendar");
  const latestReload = useLatest(reload);
  const { pathname, search } = useLocation();
  const eventId = pathname.split("/")[2];

  useEffect(() => void (canCreate && loadWhenIdle(EventsForm.preload)), [canCreate]);
  useEffectOn(() => {
    if (!eventId) return undefined;
    // the list of a day may still be open, since its entries link to events
    closeAll();
    // closing the dialog because the URL has changed must not navigate again
    let isCurrentUrl = true;
    const goBack = () => void (isCurrentUrl && backToCalendar());
    const reloadCalendar = () => latestReload.current();
    const show = (config: ModalConfig) => open({ preventDefaultClose: true, actions: { close: goBack }, ...config });
    if (eventId !== "new") {
      // the user may want to edit the event, so the form is loaded now
      if (canCreate) void EventsForm.preload().catch(noop);
      const query = new URLSearchParams(search);
      // the URL can select one occurrence of a series: by its times, and by its id (`child`) if it has its own record
      const occurrence = { start: query.get("start"), end: query.get("end"), child: query.get("child") };
      show({
        id: "events-info",
        title: <Title name="info" />,
        // filled by the dialog, which can only update existing properties
        toolbar: [],
        component: <EventsInfoModal query={{ eventId, ...occurrence }} goBack={goBack} reload={reloadCalendar} />,
      });
    } else if (canCreate) {
      const handleSaved = () => {
        reloadCalendar();
        goBack();
      };
      show({
        title: <Title name="create" />,
        component: (
          <Suspense fallback={<Spinner className="mx-auto flex my-16" />}>
            <EventsForm onDone={handleSaved} onLeave={goBack} />
          </Suspense>
        ),
      });
    } else goBack();
    return () => {
      isCurrentUrl = false;
      // also closes confirmations that were opened from the dialog
      closeAll();
    };
  }, [eventId, search]);
}
