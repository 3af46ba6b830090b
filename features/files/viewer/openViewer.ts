import PhotoSwipe, { type SlideData } from "photoswipe";
import "photoswipe/style.css";
import type { Id } from "#common/api.ts";
import type { FileRecord } from "../store.ts";

type ViewerOptions = {
  /** The first file and its position. A file that is in no list is shown alone. */
  first: Id;
  index: number | undefined;
  total: () => number;
  idAt: (index: number) => Id | undefined;
  /** Loads the id of the file at a position. */
  loadAt: (index: number) => Promise<Id | undefined>;
  fileOf: (id: Id) => FileRecord | undefined;
  src: (id: Id) => string;
  /** Renders a placeholder for a file that is not a picture. */
  drawSign: (element: HTMLElement, file: FileRecord) => void;
  onShow: (id: Id | undefined) => void;
  onClose: () => void;
  onDownload?: () => void;
  texts: Record<"close" | "zoom" | "previous" | "next" | "download" | "failed", string>;
};

const arrowDown =
  '<path d="M22 25a1 1 0 0 1 0 2H10a1 1 0 0 1 0-2h12ZM16 5a1 1 0 0 1 1 1v13.6l4.3-4.3a1 1 0 0 1 1.4 1.4l-6 6a1 1 0 0 1-1.4 0l-6-6a1 1 0 0 1 1.4-1.4l4.3 4.3V6a1 1 0 0 1 1-1Z" />';

/** Shows a file full-screen, with navigation to the others of its list. */
export function openViewer(options: ViewerOptions) {
  const { first, index, total, idAt, loadAt, fileOf, src, drawSign, onShow, onClose, onDownload, texts } = options;
  const isAlone = index === undefined;
  // pictures already shown must not change when the list moves
  const ids = new Map<number, Id>([[index ?? 0, first]]);
  const asked = new Set<number>();
  let isLeft = false;

  const viewer = new PhotoSwipe({
    index: index ?? 0,
    showHideAnimationType: "none",
    preloaderDelay: 0,
    preload: [3, 3],
    bgOpacity: 1,
    mainClass: "files-viewer",
    paddingFn: ({ x }) => ({ top: 56, bottom: 112, left: x < 768 ? 12 : 70, right: x < 768 ? 12 : 70 }),
    closeTitle: texts.close,
    zoomTitle: texts.zoom,
    arrowPrevTitle: texts.previous,
    arrowNextTitle: texts.next,
    errorMsg: texts.failed,
  });

  const fileAt = (place: number) => {
    const id = ids.get(place) ?? idAt(place);
    const file = id && fileOf(id);
    if (file) ids.set(place, file.id);
    return file || undefined;
  };
  async function find(place: number, element: HTMLElement) {
    if (asked.has(place)) return;
    asked.add(place);
    const id = await loadAt(place);
    asked.delete(place);
    if (isLeft) return;
    if (id) {
      ids.set(place, id);
      return viewer.refreshSlideContent(place);
    }
    // tries again the next time it is shown
    element.textContent = texts.failed;
    viewer.contentLoader.removeByIndex(place);
  }

  viewer.addFilter("numItems", () => (isAlone ? 1 : total()));
  viewer.addFilter("itemData", (_, place): SlideData => {
    const file = fileAt(place);
    if (!file?.mimetype.startsWith("image/")) return { type: "html" };
    return { src: src(file.id), alt: file.name, width: file.width ?? 300, height: file.height ?? 300 };
  });
  viewer.on("contentLoad", (event) => {
    const { content } = event;
    if (content.isImageContent()) return;
    event.preventDefault();
    const element = document.createElement("div");
    element.className = "pswp__content flex items-center justify-center text-white [&>span]:text-inherit!";
    content.element = element;
    const file = fileAt(content.index);
    if (file) return drawSign(element, file);
    element.innerHTML = '<div class="size-8 animate-spin rounded-full border-2 border-white/30 border-t-white"></div>';
    void find(content.index, element);
  });
  viewer.on("uiRegister", () => {
    if (onDownload)
      viewer.ui?.registerElement({
        name: "download-button",
        order: 8,
        isButton: true,
        title: texts.download,
        html: { isCustomSVG: true, inner: arrowDown, outlineID: "" },
        onClick: onDownload,
      });
  });
  viewer.on("change", () => {
    const file = fileAt(viewer.currIndex);
    viewer.element?.setAttribute("aria-label", file?.name ?? "");
    onShow(file?.id);
  });
  viewer.on("close", () => isLeft || onClose());
  viewer.on("destroy", () => void (isLeft = true));
  viewer.init();

  return {
    element: viewer.element!,
    /** Closes the viewer without calling `onClose`. */
    leave() {
      if (isLeft) return;
      isLeft = true;
      viewer.destroy();
    },
  };
}
