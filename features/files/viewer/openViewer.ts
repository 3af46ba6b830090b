/*
 * Wraps PhotoSwipe around a list whose files may not all be loaded yet. For a slide the library
 * asks itemData: a known picture gets its URL and size, and everything else becomes an html slide
 * that contentLoad fills with a file icon, or with a spinner while loadAt fetches the id. Once the
 * id is there, the slide is refreshed and passes through the same steps again. The ids map links
 * positions to files throughout, and isClosed stops late answers and repeated closing.
 */
import PhotoSwipe, { type SlideData } from "photoswipe";
import "photoswipe/style.css";
import type { Id } from "#common/api.ts";
import type { FileRecord } from "../store.ts";

type ViewerOptions = {
  /** The file to show first. */
  first: Id;
  /** Its position in the list. A file without a position is shown alone. */
  index: number | undefined;
  total: () => number;
  idAt: (index: number) => Id | undefined;
  /** Loads the id of the file at a position. */
  loadAt: (index: number) => Promise<Id | undefined>;
  fileOf: (id: Id) => FileRecord | undefined;
  src: (id: Id) => string;
  /** Renders a placeholder for a file that is not a picture. */
  renderIcon: (element: HTMLElement, file: FileRecord) => void;
  onShow: (id: Id | undefined) => void;
  onClose: () => void;
  onDownload?: () => void;
  texts: Record<"close" | "zoom" | "previous" | "next" | "download" | "failed", string>;
};

const downloadIcon =
  '<path d="M22 25a1 1 0 0 1 0 2H10a1 1 0 0 1 0-2h12ZM16 5a1 1 0 0 1 1 1v13.6l4.3-4.3a1 1 0 0 1 1.4 1.4l-6 6a1 1 0 0 1-1.4 0l-6-6a1 1 0 0 1 1.4-1.4l4.3 4.3V6a1 1 0 0 1 1-1Z" />';

/** Shows a file full-screen, with navigation to the others of its list. */
export function openViewer(options: ViewerOptions) {
  const { first, index, total, idAt, loadAt, fileOf, src, renderIcon, onShow, onClose, onDownload, texts } = options;
  // Without a position, the first file takes slide 0 and numItems is 1, so there is nothing to
  // move to.
  const isSingle = index === undefined;
  // pictures that were shown keep their position when the list changes
  const ids = new Map<number, Id>([[index ?? 0, first]]);
  const loadingIndexes = new Set<number>();
  let isClosed = false;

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

  // An id already noted for a position wins over the list. If slide 5 showed A and a new file
  // pushes A to 6, slide 5 still gives A. Here an id is noted only when its record is found.
  const fileAt = (fileIndex: number) => {
    const id = ids.get(fileIndex) ?? idAt(fileIndex);
    const file = id && fileOf(id);
    if (file) ids.set(fileIndex, file.id);
    return file || undefined;
  };
  async function loadFile(fileIndex: number, element: HTMLElement) {
    // A slide's content can be created again while its id is still loading; one request per
    // position is enough.
    if (loadingIndexes.has(fileIndex)) return;
    loadingIndexes.add(fileIndex);
    const id = await loadAt(fileIndex);
    loadingIndexes.delete(fileIndex);
    if (isClosed) return;
    if (id) {
      // Must come before the refresh, which asks itemData again and finds the id through this map.
      ids.set(fileIndex, id);
      return viewer.refreshSlideContent(fileIndex);
    }
    // tries again the next time it is shown
    element.textContent = texts.failed;
    viewer.contentLoader.removeByIndex(fileIndex);
  }

  viewer.addFilter("numItems", () => (isSingle ? 1 : total()));
  viewer.addFilter("itemData", (_, fileIndex): SlideData => {
    const file = fileAt(fileIndex);
    if (!file?.mimetype.startsWith("image/")) return { type: "html" };
    // PhotoSwipe needs a size before the picture has loaded, so a missing width or height is laid
    // out as 300.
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
    if (file) return renderIcon(element, file);
    element.innerHTML = '<div class="size-8 animate-spin rounded-full border-2 border-white/30 border-t-white"></div>';
    void loadFile(content.index, element);
  });
  viewer.on("uiRegister", () => {
    if (onDownload)
      viewer.ui?.registerElement({
        name: "download-button",
        order: 8,
        isButton: true,
        title: texts.download,
        html: { isCustomSVG: true, inner: downloadIcon, outlineID: "" },
        onClick: onDownload,
      });
  });
  // Also fires after refreshSlideContent, so a slide that began as a spinner reports its file once
  // the id is loaded.
  viewer.on("change", () => {
    const file = fileAt(viewer.currIndex);
    viewer.element?.setAttribute("aria-label", file?.name ?? "");
    onShow(file?.id);
  });
  viewer.on("close", () => {
    if (!isClosed) onClose();
  });
  viewer.on("destroy", () => void (isClosed = true));
  // Filters and handlers have to be in place by now: init fires uiRegister and the first change,
  // so onShow runs before this function returns.
  viewer.init();

  return {
    element: viewer.element!,
    /** Closes the viewer without calling `onClose`. */
    closeSilently() {
      if (isClosed) return;
      // Set before destroy, which fires close as well; the handler would otherwise call onClose.
      isClosed = true;
      viewer.destroy();
    },
  };
}
