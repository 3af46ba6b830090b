import { DeleteRegular, EditRegular } from "@fluentui/react-icons";
import Button from "@mui/material/Button";
import { Suspense, useEffect, useRef, useState } from "react";
import { useTranslation } from "react-i18next";
import type { RecurrenceScope } from "#common/recurrenceKinds.ts";
import { useChangeEffect } from "#core/hooks/useChangeEffect.ts";
import { lazyNamed } from "#core/lazy.ts";
import { forgetRecords } from "#core/records/recordsSlice.ts";
import { useAuth } from "#core/session/useAuth.ts";
import { useAppStore } from "#core/state/hooks.ts";
import { LoadErrorMessage } from "#kit/feedback/PartFailed.tsx";
import { useSnackbarInitiator } from "#kit/feedback/SnackbarHost.tsx";
import { Spinner } from "#kit/feedback/Spinner.tsx";
import { useCurrentModal } from "#kit/modal/CurrentModal.tsx";
import type { ModalTool } from "#kit/modal/types.ts";
import { useLatest } from "#kit/select/useLatest.ts";
import { useOpenedEvent, type EventQuery, type OpenedEvent } from "../opened.ts";
import { useScopeDialog } from "../recurrence/useAskScope.tsx";
import { useEventRequest, useEventRequests } from "../requests.ts";
import { authorOf, EventDetails } from "./EventFacts.tsx";

export const EventsForm = lazyNamed(() => import("../form/EventsForm.tsx"), "EventsForm");

const texts = "events:modals.eventInfo";

type EventsInfoModalProps = {
  asked: EventQuery;
  /** Returns to the calendar. */
  leave: () => void;
  /** Reloads the calendar. */
  reload: () => void;
};

/** Shows an event, with buttons to edit and delete it. */
export function EventsInfoModal({ asked, leave, reload }: EventsInfoModalProps) {
  const { t } = useTranslation("events");
  const { show } = useSnackbarInitiator();
  const { known, isGone, isFailed, load, asked: place } = useOpenedEvent(asked);
  const [view, setView] = useState<"info" | "edit" | "delete">("info");
  const deletion = useDeletion(known, () => {
    reload();
    leave();
  });

  useTools(known, view, {
    edit: () => setView("edit"),
    delete: () => (known?.series ? void deletion.askAndRun() : setView("delete")),
  });
  useChangeEffect(() => {
    if (!isGone || view === "edit" || deletion.isOwn.current) return;
    show({ title: t(`${texts}.gone`) }, "warning");
    leave();
  }, [isGone, view]);

  if (!known) return isFailed ? <LoadErrorMessage retry={load} /> : <Spinner className="mx-auto flex my-16" />;
  if (view === "edit")
    return (
      <Suspense fallback={<Spinner className="mx-auto flex my-16" />}>
        <EventsForm
          known={{ asked: place, opened: known }}
          onLeave={() => setView("info")}
          onDone={() => {
            reload();
            leave();
          }}
        />
      </Suspense>
    );
  return (
    <div className="flex flex-col gap-4 px-5 pt-1 pb-5">
      <EventDetails of={known} isShort={view === "delete"} />
      {view === "delete" && (
        <div className="flex flex-col gap-4 border-t border-line-soft pt-4">
          <p>{t(`${texts}.deletion`)}</p>
          <div className="flex justify-end gap-2 *:flex-1 md:*:flex-none">
            <Button variant="outlined" onClick={() => setView("info")}>
              {t(`${texts}.buttons.cancel`)}
            </Button>
            <Button variant="contained" color="error" loading={deletion.isRunning} onClick={() => void deletion.run()}>
              {t(`${texts}.buttons.delete`)}
            </Button>
          </div>
        </div>
      )}
    </div>
  );
}

function useDeletion(opened: OpenedEvent | undefined, onDone: () => void) {
  const { t } = useTranslation("events");
  const { dispatch } = useAppStore();
  const { delete: remove } = useEventRequests();
  const { status } = useEventRequest("delete");
  const askScope = useScopeDialog();
  /** The event disappears before the response has been processed. */
  const isOwn = useRef(false);

  async function run(scope?: RecurrenceScope) {
    const { item, series, place } = opened!;
    const occurrence = scope && { updateRecurrence: scope, childrenStartDate: place?.start, childrenEndDate: place?.end };
    isOwn.current = true;
    isOwn.current = !!(await remove({ id: item.id, ...occurrence }));
    if (!isOwn.current) return;
    onDone();
    if (!scope || scope === "all") dispatch(forgetRecords({ kind: "event", ids: [(series ?? item).id] }));
  }
  async function askAndRun() {
    const words = {
      title: t(`${texts}.openModalTitle.recurrenceChanged`),
      cancel: t(`${texts}.buttons.close`),
      submit: t(`${texts}.buttons.submit`),
    };
    const scope = await askScope(words);
    if (scope) await run(scope);
  }
  return { run, askAndRun, isOwn, isRunning: status === "loading" };
}

/** Returns the dialog's title and the actions that the user may take. */
function useTools(opened: OpenedEvent | undefined, view: string, run: { edit: () => void; delete: () => void }) {
  const { t } = useTranslation("events");
  const { id, can } = useAuth();
  const { actions, update } = useCurrentModal();
  const latest = useLatest(run);
  const isAuthor = !!opened && authorOf(opened)?.id === id;
  // events from the calendar come without participants, and a form based on them would remove these
  const isWhole = !!opened?.item.members;
  const canEdit = isWhole && can("events.other.write");
  const canDelete = isWhole && can(isAuthor ? "events.module.write" : "events.other.write");

  useEffect(
    () => actions({ edit: () => latest.current.edit(), delete: () => latest.current.delete() }, { rewrite: true }),
    [latest, actions],
  );
  useEffect(() => {
    const tools: (ModalTool | false)[] = [
      canEdit && { icon: <EditRegular fontSize={20} />, action: "edit", label: t(`${texts}.tooltip.edit`) },
      canDelete && { icon: <DeleteRegular fontSize={20} />, action: "delete", label: t(`${texts}.tooltip.delete`) },
    ];
    update({
      title: t(`events:page.list.openModalTitle.${view === "edit" ? "edit" : "info"}`),
      toolbar: view === "edit" ? [] : tools.filter((tool) => !!tool),
    });
  }, [view, canEdit, canDelete, t, update]);
}
