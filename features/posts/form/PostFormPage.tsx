import type { ReactNode } from "react";
import type { Id } from "#common/api.ts";
import { NEW_ITEM_KEY } from "#core/entity/itemSlice.ts";
import { DetachedDraft } from "#kit/drafts/DetachedDraft.tsx";
import { DraftsIndicator } from "#kit/drafts/DraftsIndicator.tsx";
import { useDrafts } from "#kit/drafts/useDrafts.ts";
import { LoadErrorMessage } from "#kit/feedback/LoadErrorMessage.tsx";
import { useLastLoaded } from "#kit/form/useLastLoaded.ts";
import { useCopySource } from "#kit/form/useCopySource.ts";
import { GoBackButton } from "#kit/page/GoBackButton.tsx";
import { PageContainer } from "#kit/page/PageContainer.tsx";
import { PageTitleHeader } from "#kit/page/PageTitleHeader.tsx";
import { PageWrapper } from "#kit/page/PageWrapper.tsx";
import { useNavigateAfterResponse } from "#kit/page/useNavigateAfterResponse.ts";
import { usePostById, usePostOperations } from "../store.ts";
import { PostsForm, type PostBody } from "./PostsForm.tsx";

type PostFormPageProps = {
  title: ReactNode;
  /** The wall to return to, with the text of the link. */
  back: { to: string; text: string };
  /** The post to edit; undefined for a new one. */
  id?: Id | undefined;
  /** Saves the post; resolves to undefined on failure. `baseVersion` is the `updatedAt` of the post that the user has edited. */
  save: (body: PostBody, id?: Id, baseVersion?: string) => Promise<unknown>;
};

/** Creates or edits a post and returns to its wall. */
export function PostFormPage({ title, back, id, save }: PostFormPageProps) {
  const { item: stored, status, isDeleted, load } = usePostById(id ?? NEW_ITEM_KEY);
  const copySource = useCopySource("copy", usePostOperations());
  const { formId, form } = useDrafts({ id });
  const navigate = useNavigateAfterResponse(formId);
  const lastLoaded = useLastLoaded(stored, id);
  const item = id ? lastLoaded : copySource.item;

  async function submit(body: PostBody, baseVersion?: string) {
    const saved = await save(body, id, baseVersion);
    if (saved) await navigate(back.to, { replace: true });
    return saved;
  }
  const lacksPost = !!id && !item;
  if (lacksPost && isDeleted && form) return <DetachedDraft draft={form} />;
  // a draft can be edited without the stored post
  const hasFailed = lacksPost && !form && status === "error";
  const retry = hasFailed ? load : copySource.retry;
  const newPostMode = copySource.item ? "copy" : "create";
  return (
    <PageWrapper className="overflow-x-clip">
      <PageContainer maxWidth="wall">
        <PageTitleHeader title={title} subtitle={<GoBackButton {...back} />} end={<DraftsIndicator id={formId} />} />
        {retry ? (
          <LoadErrorMessage retry={retry} />
        ) : (
          !copySource.isLoading && (
            <PostsForm
              // a new post must not start with the values of a copy that was open before
              key={formId}
              mode={id ? "edit" : newPostMode}
              item={item}
              status={status}
              draftId={formId}
              urlNavigate={back.to}
              onSubmit={submit}
            />
          )
        )}
      </PageContainer>
    </PageWrapper>
  );
}
