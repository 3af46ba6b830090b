/*
 * Renders the body of the picture dialog: a cropper above two selects for the aspect ratio and the
 * size. All three work on the post's own form, received as `methods`, and the selects reach it
 * through the provider. The ratio is watched, so choosing another one renders the cropper again
 * with the new aspect.
 */
import { FormProvider, useWatch, type UseFormReturn } from "react-hook-form";
import { useTranslation } from "react-i18next";
import { posterRatios, posterSizes } from "#common/records/post.ts";
import { PictureCropper } from "#features/files/public.ts";
import { InputSelectField } from "#kit/form/InputSelectField.tsx";
import type { PostValues } from "./PostsForm.tsx";

const ratios = posterRatios.map((value) => ({ value, label: value }));

/** Selects and crops the picture of a post. Its aspect ratio and size are separate form fields, which can change without a new picture. */
export function PosterDialog({ methods, isTmp }: { methods: UseFormReturn<PostValues>; isTmp: boolean }) {
  const { t } = useTranslation("posts");
  const ratio = useWatch({ control: methods.control, name: "posterAspectRatio" }) ?? "16:9";
  // "16:9" becomes 16 and 9, which gives the cropper an aspect of about 1.78. The defaults apply
  // only if a part is missing.
  const [width = 1, height = 1] = ratio.split(":").map(Number);
  // `needUnregister: false` keeps the values in the form when the dialog closes
  const field = { markDirty: true, needUnregister: false };
  const text = (name: string, values = {}) => t(`posts:modals.addImage.${name}`, values);
  // `toReversed` returns a copy, so the shared `posterSizes` keeps its order for its other users.
  const sizes = posterSizes.toReversed().map((value) => ({
    value,
    label: value === "100" ? text("options.label.full") : text("options.label.percentage", { percent: value }),
  }));
  return (
    <FormProvider {...methods}>
      <PictureCropper
        picture={methods.getValues("poster")}
        isTmp={isTmp}
        tmp
        assignment="poster"
        aspect={width / height}
        note={text("alert.formats")}
        save={(poster) => {
          // `setValue` does not mark a field as changed by default, so `shouldDirty` is needed for
          // the form to notice the new picture.
          methods.setValue("poster", poster, { shouldDirty: true });
          return poster;
        }}
      />
      <div className="grid gap-3 px-5 pb-5 sm:grid-cols-2">
        <InputSelectField {...field} name="posterAspectRatio" label={text("fieldLabel.posterAspectRatio")} options={ratios} />
        <InputSelectField {...field} name="posterSize" label={text("fieldLabel.posterSize")} options={sizes} />
      </div>
    </FormProvider>
  );
}
