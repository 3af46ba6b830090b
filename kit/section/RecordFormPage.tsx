import { useCallback, useMemo, useState, type ComponentType } from "react";
import { useTranslation } from "react-i18next";
import { useLocation, useNavigate, useParams, type Location } from "react-router";
import { NEW_ITEM_KEY, type FormMode } from "#core/entity/itemPart.ts";
import { backNavigation } from "#core/navigation/keepPlaces.ts";
import type { ReturnState } from "#core/navigation/useReturnTo.ts";
import type { RequestStatus } from "#core/requests/errors.ts";
import { useCan } from "#core/session/useAuth.ts";
import { useAppSelector } from "#core/state/hooks.ts";
import { DetachedDraft } from "../drafts/DetachedDraft.tsx";
import { DraftsIndicator } from "../drafts/DraftsIndicator.tsx";
import { useDrafts } from "../drafts/useDrafts.ts";
import { LoadErrorMessage } from "../feedback/PartFailed.tsx";
import { GoBackButton } from "../page/GoBackButton.tsx";
import { PageContainer } from "../page/PageContainer.tsx";
import { PageTitleHeader } from "../page/PageTitleHeader.tsx";
import { PageToolsContainer } from "../page/PageTools.tsx";
import { PageWrapper } from "../page/PageWrapper.tsx";
import { useIsCurrentPage } from "../page/useStillHere.ts";
import { useLatest } from "../select/useLatest.ts";
import type { Section, SectionRecord } from "./section.ts";
import { formTexts } from "./words.ts";
import { useLastLoaded } from "../form/useLastKnown.ts";
import { useOrigin } from "../form/useOrigin.ts";

/** Props that the form page passes to its form. */
export type RecordFormProps<T extends SectionRecord> = {
  section: Section<T>;
  mode: FormMode;
  /** Record to edit or copy. */
  item?: T | null;
  status?: RequestStatus;
  draftId?: string;
  /** Receives the request body and the record's `updatedAt`. Resolves to undefined on failure. */
  onSubmit: (body: Record<string, unknown>, over?: string) => Promise<unknown>;
};

type RecordFormPageProps<T extends SectionRecord> = { section: Section<T>; isNew?: boolean; form: ComponentType<RecordFormProps<T>> };

/** Page with the form of a new or existing record. After saving, it opens the record's page, or the list without one. */
export function RecordFormPage<T extends SectionRecord>({ section, isNew = false, form: Form }: RecordFormPageProps<T>) {
  const { words, address, param, hooks, store, keepsList, hasPage, backToPage, opens } = section;
  const { t } = useTranslation(words);
  const text = formTexts(section);
  const known = useParams()[param];
  const { id, item: stored, status, isGone } = hooks.useItemById(isNew ? NEW_ITEM_KEY : known);
  const operations = hooks.useOperations();
  const { save, get } = operations;
  const origin = useOrigin("copy", operations);
  const can = useCan();
  const viewer = useAppSelector(({ auth }) => auth.id);
  const item = useLastLoaded(stored, known);
  const { state } = useLocation() as Location<ReturnState | null>;
  const navigate = useNavigate();
  const { formId: draftId, form: draft } = useDrafts({ id: isNew ? undefined : id });
  const back = backToPage && !isNew ? { to: `${address}/${id}`, text: t(text.backToPage) } : { to: address, text: t(text.backToList) };

  const isStillHere = useIsCurrentPage(draftId);
  async function submit(body: Record<string, unknown>, over?: string) {
    const saved = await save(body, isNew ? undefined : known, over);
    if (!saved || !isStillHere()) return saved;
    const made = isNew && opens ? get(saved.result) : undefined;
    if (made && !opens!(made, can, viewer)) await navigate(state?.returnTo ?? address, { replace: true });
    else
      await navigate(hasPage ? `${address}/${saved.result}` : address, {
        replace: true,
        // The response contains everything that the record's page needs. New records open scrolled to the top.
        state: { dontLoad: hasPage || (keepsList && !isNew), ...(!isNew && backNavigation) },
      });
    return saved;
  }
  const latest = useLatest(submit);
  // Created during rendering and attached later, because state set by a ref would render the form twice.
  const [tools] = useState(() => document.createElement("div"));
  const attachTools = useCallback((place: HTMLElement | null) => void place?.append(tools), [tools]);
  const copied = useMemo(
    () => origin.item && { ...origin.item, ...Object.fromEntries((section.notCopied ?? []).map((property) => [property, undefined])) },
    [origin.item, section],
  );
  const shown = isNew ? copied : item;
  // Memoized, because the section re-renders when the form registers itself.
  const form = useMemo(
    () => (
      <Form
        section={section}
        // Remounts the form when switching from a copy to a new record.
        key={draftId}
        mode={isNew ? (shown ? "copy" : "create") : "edit"}
        item={shown}
        status={status}
        draftId={draftId}
        onSubmit={(...sent) => latest.current(...sent)}
      />
    ),
    [section, Form, isNew, shown, status, draftId, latest],
  );
  if (!isNew && isGone && !item && draft) return <DetachedDraft draft={draft} />;
  return (
    <PageWrapper className="overflow-x-clip">
      <PageContainer maxWidth="2lg">
        <PageTitleHeader
          title={isNew ? t(text.title) : item && store.nameOf(item)}
          subtitle={<GoBackButton {...back} />}
          end={
            <>
              <DraftsIndicator id={draftId} />
              <div ref={attachTools} className="contents *:contents" />
            </>
          }
        />
        {origin.retry ? (
          <LoadErrorMessage retry={origin.retry} />
        ) : (
          !origin.isAwaited && <PageToolsContainer value={tools}>{form}</PageToolsContainer>
        )}
      </PageContainer>
    </PageWrapper>
  );
}
