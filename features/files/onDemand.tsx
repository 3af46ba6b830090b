/*
 * Provides the feature's file components as thin wrappers whose code is requested when they are
 * first rendered, so importing them here loads none of it. The wrappers draw on two shared
 * modules, one for general attachment components and one for those that need form code, while the
 * picture cropper has a loader of its own. Each wrapper passes its props through unchanged and has
 * its own Suspense boundary, so a pending load affects the place of that component and not the
 * page around it. The props types are type-only imports, which vanish at build time and do not
 * pull in the components.
 */
import { Suspense, type ComponentType } from "react";
import { lazyNamed } from "#core/lazy.ts";
import type { FileCardProps } from "./attachments/FileCard.tsx";
import type { FilesActionMenuProps } from "./attachments/FilesActionMenu.tsx";
import type { FilesListViewActionMenuProps } from "./attachments/FilesListViewActionMenu.tsx";
import type { FilesListViewBoxProps } from "./attachments/FilesListViewBox.tsx";
import type { FilesListWithActionMenuProps } from "./attachments/FilesListWithActionMenu.tsx";
import type { FilesUploadFieldProps } from "./attachments/FilesUploadField.tsx";
import type { AvatarButtonsProps } from "./avatar/AvatarButtons.tsx";
import type { PictureCropperProps } from "./avatar/PictureCropper.tsx";
import type { FileTileProps } from "./attachments/FileTile.tsx";
import type { PersonFilesPageProps } from "./attachments/PersonFilesPage.tsx";
import type { FileTypeIconProps } from "./attachments/FileTypeIcon.tsx";

/** Returns a function for components that are loaded when they are rendered, since few pages need them. */
const onDemand =
  <M,>(load: () => Promise<M>) =>
  <Props extends object>(name: keyof M) => {
    // Created once for each exported component, outside the render function. Creating it during a
    // render would give React a new component type every time, which would remount the component
    // and lose its state. The casts drop the link between the export and its props: the compiler
    // checks that `name` is an export of the module, but not that this export is a component
    // accepting `Props`.
    const LazyComponent = lazyNamed(load, name as never) as unknown as ComponentType<Props>;
    // The boundary has no fallback, so nothing is shown in this place until the code arrives, and
    // the content around it can move then. Without a boundary here, the nearest one above would
    // hide its whole content during the load.
    return (props: Props) => (
      <Suspense>
        <LazyComponent {...props} />
      </Suspense>
    );
  };
/**
 * This call infers the module type from the import, and the call for each component then states
 * its props. The two steps are needed because TypeScript cannot infer one type argument of a call
 * while another is given explicitly. The import expression yields the same module every time, so
 * the components that use this loader share one download.
 */
const attachmentComponent = onDemand(() => import("./attachments/index.ts"));
/** For components that depend on the code of forms, which other pages need not load. */
const fieldComponent = onDemand(() => import("./attachments/fields.ts"));

export const AvatarButtons = attachmentComponent<AvatarButtonsProps>("AvatarButtons");
/**
 * Comes from the forms module, unlike its neighbours. Moving a component between the two loaders
 * also requires that the other module exports it under the same name, otherwise this does not
 * compile.
 */
export const FileCard = fieldComponent<FileCardProps>("FileCard");
export const FilesActionMenu = attachmentComponent<FilesActionMenuProps>("FilesActionMenu");
export const FilesListViewActionMenu = attachmentComponent<FilesListViewActionMenuProps>("FilesListViewActionMenu");
export const FilesListViewBox = attachmentComponent<FilesListViewBoxProps>("FilesListViewBox");
export const FilesListWithActionMenu = attachmentComponent<FilesListWithActionMenuProps>("FilesListWithActionMenu");
/**
 * Uses the forms loader too, so a page that renders it together with `FileCard` loads that module
 * once.
 */
export const FilesUploadField = fieldComponent<FilesUploadFieldProps>("FilesUploadField");
export const FileTile = attachmentComponent<FileTileProps>("FileTile");
export const FileTypeIcon = attachmentComponent<FileTypeIconProps>("FileTypeIcon");
export const PersonFilesPage = attachmentComponent<PersonFilesPageProps>("PersonFilesPage");

/**
 * Does not go through `onDemand`, because those wrappers have no fallback and this one needs a
 * placeholder with a height. It imports the component's own file, so the attachments modules are
 * not requested for it.
 */
const Cropper = lazyNamed(() => import("./avatar/PictureCropper.tsx"), "PictureCropper");
/** Reserves its space in the dialog while it is loading. */
export const PictureCropper = (props: PictureCropperProps) => (
  <Suspense fallback={<div className="h-40" />}>
    <Cropper {...props} />
  </Suspense>
);
