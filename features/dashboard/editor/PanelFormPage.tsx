/*
 * Creates or edits one panel, depending on `isNew`. The panel is looked up in the loaded list by
 * the id from the URL, and `PanelForm` calls `submit` with the values. After a successful save,
 * the list is reloaded, the saved panel is selected and the dashboard opens. The id from
 * `useDrafts` links the form, the drafts indicator and the navigation.
 */
import { useTranslation } from "react-i18next";
import { Navigate, useParams } from "react-router";
import { useAuth } from "#core/session/useAuth.ts";
import { DetachedDraft } from "#kit/drafts/DetachedDraft.tsx";
import { DraftsIndicator } from "#kit/drafts/DraftsIndicator.tsx";
import { useDrafts } from "#kit/drafts/useDrafts.ts";
import { LoadErrorMessage } from "#kit/feedback/LoadErrorMessage.tsx";
import { useLastLoaded } from "#kit/form/useLastLoaded.ts";
import { GoBackButton } from "#kit/page/GoBackButton.tsx";
import { useNavigateAfterResponse } from "#kit/page/useNavigateAfterResponse.ts";
import { PageContainer } from "#kit/page/PageContainer.tsx";
import { PageTitleHeader } from "#kit/page/PageTitleHeader.tsx";
import { PageWrapper } from "#kit/page/PageWrapper.tsx";
import { useSelectedPanel, usePanelRequests, usePanels, type PanelValues } from "../store.ts";
import { PanelForm } from "./PanelForm.tsx";

/** Edits a panel and returns to the dashboard, which then shows it. */
export function PanelFormPage({ isNew = false }: { isNew?: boolean }) {
  const { t } = useTranslation("dashboard");
  const { id } = useParams();
  const { id: userId } = useAuth();
  const { panels, status, load } = usePanels();
  const { create, update } = usePanelRequests();
  const [, selectPanel] = useSelectedPanel();
  const { formId, form: draft } = useDrafts({ id });
  const navigate = useNavigateAfterResponse(formId);
  const storedPanel = panels.find((panel) => panel.id === id);
  const panel = useLastLoaded(storedPanel, id) ?? undefined;
  // True also while the list is still loading, so the checks below combine it with `status`.
  const isMissing = !isNew && !panel;
  // Only a finished load proves that the panel is gone. A draft of it is then still offered
  // instead of being lost in the redirect.
  if (isMissing && status === "success") return draft ? <DetachedDraft draft={draft} /> : <Navigate to="/dashboard" replace />;

  async function submit(values: PanelValues) {
    // Without an id in the URL, an edit sends no request and `saved` is falsy, so the form stays
    // open.
    const saved = isNew ? await create({ ...values, userId }) : id && (await update({ ...values, id }));
    if (!saved) return undefined;
    // Reloads before navigating, since the dashboard shows the first panel if the selected id is
    // not in its list.
    await load();
    selectPanel(saved.result);
    void navigate("/dashboard", { replace: true });
    return saved;
  }
  return (
    <PageWrapper className="overflow-x-clip">
      <PageContainer maxWidth="2lg">
        <PageTitleHeader
          title={isNew ? t("dashboard:pages.panelCreate.title.addPanel") : panel?.name}
          subtitle={<GoBackButton to="/dashboard" text={t("dashboard:pages.panelCreate.buttons.backToDashboard")} />}
          end={<DraftsIndicator id={formId} />}
        />
        {isMissing && !draft && status === "error" ? (
          <LoadErrorMessage retry={() => void load()} />
        ) : (
          <PanelForm key={formId} mode={isNew ? "create" : "edit"} {...{ panel, status, draftId: formId }} onSubmit={submit} />
        )}
      </PageContainer>
    </PageWrapper>
  );
}
