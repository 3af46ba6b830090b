import { useTranslation } from "react-i18next";
import type { Id } from "#common/api.ts";
import { post, type Post } from "#common/records/post.ts";
import type { FormMode } from "#core/entity/itemSlice.ts";
import type { RequestStatus } from "#core/requests/errors.ts";
import { FormCard, FormFrame } from "#kit/form/FormFrame.tsx";
import { recordSchema } from "#kit/form/recordSchema.ts";
import { useRecordForm } from "#kit/form/useRecordForm.ts";
import { TextEditor } from "#kit/markdown/TextEditor.tsx";
import { excerpt } from "../excerpt.ts";
import { posts, usePostOperations, type PostEntry } from "../store.ts";
import { PosterField } from "./PosterField.tsx";

export type PostValues = Pick<Post, "text" | "poster" | "posterAspectRatio" | "posterSize">;
export type PostBody = Partial<PostValues>;

type PostsFormProps = {
  mode: FormMode;
  /** The post to edit or copy. */
  item?: PostEntry | null | undefined;
  status?: RequestStatus;
  draftId?: Id;
  /** The URL of the wall, opened when the user leaves the form. */
  urlNavigate: string;
  /** Saves the post; resolves to undefined on failure. */
  onSubmit: (body: PostBody, baseVersion?: string) => Promise<unknown>;
};

const { text, poster, posterAspectRatio, posterSize } = post.fields;
const schema = recordSchema({ fields: { text, poster, posterAspectRatio, posterSize } }, posts.namespace);
const posterDefaults = { posterAspectRatio: "16:9", posterSize: "100" } as const;
const empty: PostValues = { text: "", poster: null, ...posterDefaults };

const toValues = (item: PostEntry): PostValues => ({
  text: item.text,
  poster: item.poster,
  posterAspectRatio: item.posterAspectRatio ?? posterDefaults.posterAspectRatio,
  posterSize: item.posterSize ?? posterDefaults.posterSize,
});

/** Edits a post: its text and a picture. */
export function PostsForm({ mode, item, status, draftId, urlNavigate, onSubmit }: PostsFormProps) {
  const { t } = useTranslation("posts");
  const records = usePostOperations();
  const form = useRecordForm<PostEntry, PostValues>({
    mode,
    item,
    status,
    draftId,
    records,
    type: posts.draftType,
    empty,
    toValues,
    schema,
    // the picture is sent even if it is null, so that the service removes it
    alwaysSent: ["poster"],
    nameOf: (values) => excerpt(values.text),
    onSubmit(values, names, _, baseVersion) {
      // without a picture, its ratio and size are not sent
      const sentNames = values.poster ? names : names.filter((name) => !(name in posterDefaults));
      return onSubmit(Object.fromEntries(Object.entries(values).filter(([name]) => sentNames.includes(name))), baseVersion);
    },
  });
  return (
    <FormFrame form={form} url={urlNavigate} hasPage={false}>
      <FormCard title={t("posts:components.posterField.title")} fieldNames={["poster", "posterAspectRatio", "posterSize"]}>
        <PosterField savedPoster={item?.poster} />
      </FormCard>
      <FormCard title={t("posts:components.form.sectionTitle.text.title")} required fieldNames={["text"]}>
        <TextEditor fieldName="text" markDirty exclude={["link", "image"]} />
      </FormCard>
    </FormFrame>
  );
}
