import type { ReactNode } from "react";
import type { Id } from "#common/api.ts";
import { NEW_ITEM_KEY } from "#core/entity/itemPart.ts";
import { DetachedDraft } from "#kit/drafts/DetachedDraft.tsx";
import { DraftsIndicator } from "#kit/drafts/DraftsIndicator.tsx";
import { useDrafts } from "#kit/drafts/useDrafts.ts";
import { LoadErrorMessage } from "#kit/feedback/PartFailed.tsx";
import { useLastLoaded } from "#kit/form/useLastKnown.ts";
import { useOrigin } from "#kit/form/useOrigin.ts";
import { GoBackButton } from "#kit/page/GoBackButton.tsx";
import { PageContainer } from "#kit/page/PageContainer.tsx";
import { PageTitleHeader } from "#kit/page/PageTitleHeader.tsx";
import { PageWrapper } from "#kit/page/PageWrapper.tsx";
import { useNavigateAfterResponse } from "#kit/page/useNavigateAfterReply.ts";
import { usePostById, usePostOperations } from "../store.ts";
import { PostsForm, type PostBody } from "./PostsForm.tsx";

type PostFormPageProps = {
  title: ReactNode;
  /** The wall to which the page leads back, and in which words. */
  back: { to: string; text: string };
  /** The post that is changed; without one a new one is written. */
  id?: Id | undefined;
  /** Sends what was written; gives nothing when that failed. `over` says when the known post was last changed. */
  save: (body: PostBody, id?: Id, over?: string) => Promise<unknown>;
};

/** The page on which somebody writes for a wall. Once that is saved, the wall shows it. */
export function PostFormPage({ title, back, id, save }: PostFormPageProps) {
  const { item: stored, status, isGone, load } = usePostById(id ?? NEW_ITEM_KEY);
  const origin = useOrigin("copy", usePostOperations());
  const { formId: draftId, form: draft } = useDrafts({ id });
  const navigate = useNavigateAfterResponse(draftId);
  const known = useLastLoaded(stored, id);
  const item = id ? known : origin.item;

  async function submit(body: PostBody, over?: string) {
    const saved = await save(body, id, over);
    if (saved) await navigate(back.to, { replace: true });
    return saved;
  }
  if (id && isGone && !item && draft) return <DetachedDraft draft={draft} />;
  const retry = id && !item && !draft && status === "error" ? load : origin.retry;
  return (
    <PageWrapper className="overflow-x-clip">
      <PageContainer maxWidth="wall">
        <PageTitleHeader title={title} subtitle={<GoBackButton {...back} />} end={<DraftsIndicator id={draftId} />} />
        {retry ? (
          <LoadErrorMessage retry={retry} />
        ) : (
          !origin.isAwaited && (
            <PostsForm
              // who asks for a new post while a copy is open wants an empty form
              key={draftId}
              mode={id ? "edit" : item ? "copy" : "create"}
              item={item}
              status={status}
              draftId={draftId}
              urlNavigate={back.to}
              onSubmit={submit}
            />
          )
        )}
      </PageContainer>
    </PageWrapper>
  );
}
