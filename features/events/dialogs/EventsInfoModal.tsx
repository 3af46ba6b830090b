/*
 * Runs the dialog of a single event, which switches between showing, editing and confirming a
 * deletion. The opened event feeds the details, the form and the header's toolbar, whose buttons
 * change the view or start a deletion. A finished edit or deletion reloads the calendar and then
 * returns to it. A flag shared with the deletion code tells the user's own deletion from one made
 * elsewhere, which is announced with a message.
 */
import { DeleteRegular, EditRegular } from "@fluentui/react-icons";
import Button from "@mui/material/Button";
import { Suspense, useEffect, useRef, useState } from "react";
import { useTranslation } from "react-i18next";
import type { RecurrenceScope } from "#common/recurrenceKinds.ts";
import { useEffectOn } from "#core/hooks/useEffectOn.ts";
import { lazyNamed } from "#core/lazy.ts";
import { forgetRecords } from "#core/records/recordsSlice.ts";
import { useAuth } from "#core/session/useAuth.ts";
import { useAppStore } from "#core/state/hooks.ts";
import { LoadErrorMessage } from "#kit/feedback/LoadErrorMessage.tsx";
import { useSnackbarInitiator } from "#kit/feedback/SnackbarHost.tsx";
import { Spinner } from "#kit/feedback/Spinner.tsx";
import { useCurrentModal } from "#kit/modal/CurrentModal.tsx";
import type { ModalTool } from "#kit/modal/types.ts";
import { useLatest } from "#kit/select/useLatest.ts";
import { useOpenedEvent, type EventQuery, type OpenedEvent } from "../opened.ts";
import { useScopeDialog } from "../recurrence/useScopeDialog.tsx";
import { useEventRequest, useEventRequests } from "../requests.ts";
import { hasMembers } from "../store.ts";
import { EventDetails } from "./EventDetails.tsx";
import { useMembers } from "./useMembers.ts";

/**
 * Loaded on first use, so it must be rendered inside `Suspense`.
 */
export const EventsForm = lazyNamed(() => import("../form/EventsForm.tsx"), "EventsForm");

const texts = "events:modals.eventInfo";

type EventsInfoModalProps = {
  query: EventQuery;
  /** Returns to the calendar. */
  goBack: () => void;
  /** Reloads the calendar. */
  reload: () => void;
};

/** Shows an event, with buttons to edit and delete it. */
export function EventsInfoModal({ query, goBack, reload }: EventsInfoModalProps) {
  const { t } = useTranslation("events");
  const { show } = useSnackbarInitiator();
  // `query` comes from the URL; `currentQuery` refers to the series that contains the event now
  const [view, setView] = useState<"info" | "edit" | "delete">("info");
  // The members are requested with the event only for editing, since the form cannot open without
  // them.
  const { opened, isDeleted, isFailed, load, query: currentQuery } = useOpenedEvent(query, { withMembers: view === "edit" });
  const members = useMembers(opened?.item);
  const deletion = useDeletion(opened, () => {
    reload();
    goBack();
  });

  useDialogHeader(opened, members, view, {
    edit: () => setView("edit"),
    // For an event in a series the user first chooses a scope in a separate dialog; a single event
    // is confirmed inside this one.
    delete: () => (opened?.series ? void deletion.selectScopeAndRun() : setView("delete")),
  });
  // `view` is a dependency so that a deletion noticed during editing is announced once the user
  // leaves the form.
  useEffectOn(() => {
    const isDeletedByOthers = isDeleted && !deletion.isDeletedHere.current;
    // the form stays open and shows its own message
    if (!isDeletedByOthers || view === "edit") return;
    show({ title: t(`${texts}.gone`) }, "warning");
    goBack();
  }, [isDeleted, view]);

  // While editing, the event also counts as not loaded until its members are there, so the form
  // never starts with incomplete data.
  const isLoaded = opened && (view !== "edit" || hasMembers(opened.item));
  // The error appears only if there is nothing to show; if the event is already loaded, a failure
  // does not replace it.
  if (!isLoaded) return isFailed ? <LoadErrorMessage retry={load} /> : <Spinner className="mx-auto flex my-16" />;
  if (view === "edit")
    return (
      <Suspense fallback={<Spinner className="mx-auto flex my-16" />}>
        <EventsForm
          existing={{ query: currentQuery, opened }}
          onLeave={() => setView("info")}
          onDone={() => {
            reload();
            goBack();
          }}
        />
      </Suspense>
    );
  return (
    <div className="flex flex-col gap-4 px-5 pt-1 pb-5">
      <EventDetails of={opened} members={members} isShort={view === "delete"} />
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

/**
 * Deletes the opened event, either directly or after asking which part of its series is meant.
 * `run` must not be called before the event is loaded.
 */
function useDeletion(opened: OpenedEvent | undefined, onDone: () => void) {
  const { t } = useTranslation("events");
  const { dispatch } = useAppStore();
  const { delete: remove } = useEventRequests();
  const { status } = useEventRequest("delete");
  const selectScope = useScopeDialog();
  /** Whether the user deletes the event here, so that no message about a deletion by others appears. */
  const isDeletedHere = useRef(false);

  async function run(scope?: RecurrenceScope) {
    const { item, series, occurrenceTimes } = opened!;
    // Undefined for a single event, so the request then contains only the id.
    const occurrence = scope && {
      updateRecurrence: scope,
      childrenStartDate: occurrenceTimes?.start,
      childrenEndDate: occurrenceTimes?.end,
    };
    // already true during the request, since the event can disappear before its response is processed
    isDeletedHere.current = true;
    // A failed request resets the flag, so that a later deletion by others is still announced. The
    // dialog then stays open.
    isDeletedHere.current = !!(await remove({ id: item.id, ...occurrence }));
    if (!isDeletedHere.current) return;
    onDone();
    // A narrower scope leaves the series in existence, so its record is kept. Otherwise the record
    // to drop is that of the series, or of the item if there is none.
    if (!scope || scope === "all") dispatch(forgetRecords({ kind: "event", ids: [(series ?? item).id] }));
  }
  async function selectScopeAndRun() {
    const dialogTexts = {
      title: t(`${texts}.openModalTitle.recurrenceChanged`),
      cancel: t(`${texts}.buttons.close`),
      submit: t(`${texts}.buttons.submit`),
    };
    const scope = await selectScope(dialogTexts);
    // No scope means that the user closed the dialog, and nothing is deleted.
    if (scope) await run(scope);
  }
  return { run, selectScopeAndRun, isDeletedHere, isRunning: status === "loading" };
}

/** Sets the dialog's title, and its toolbar with the actions that the user may take. */
function useDialogHeader(
  opened: OpenedEvent | undefined,
  { author, isLoaded }: ReturnType<typeof useMembers>,
  view: string,
  handlers: { edit: () => void; delete: () => void },
) {
  const { t } = useTranslation("events");
  const { id, can } = useAuth();
  const { actions: setActions, update: updateDialog } = useCurrentModal();
  // `handlers` is a new object on each render. Reading it through this ref lets the actions stay
  // registered and still call the newest functions.
  const latest = useLatest(handlers);
  const canEdit = !!opened && isLoaded && can("events.other.write");
  // Authors can delete their own events with the module permission, while other people's events
  // need the wider one. Editing needs the wider one in both cases. Neither button appears before
  // the members are loaded, because the author comes from there.
  const canDelete = !!opened && isLoaded && can(author?.id === id ? "events.module.write" : "events.other.write");

  useEffect(
    () => setActions({ edit: () => latest.current.edit(), delete: () => latest.current.delete() }, { rewrite: true }),
    [latest, setActions],
  );
  useEffect(() => {
    const tools: (ModalTool | false)[] = [
      canEdit && { icon: <EditRegular fontSize={20} />, action: "edit", label: t(`${texts}.tooltip.edit`) },
      canDelete && { icon: <DeleteRegular fontSize={20} />, action: "delete", label: t(`${texts}.tooltip.delete`) },
    ];
    // The form gets an empty toolbar, so no deletion can be started from it. The confirmation
    // keeps the title and tools of the info view.
    updateDialog({
      title: t(`events:page.list.openModalTitle.${view === "edit" ? "edit" : "info"}`),
      toolbar: view === "edit" ? [] : tools.filter((tool) => !!tool),
    });
  }, [view, canEdit, canDelete, t, updateDialog]);
}
