/*
 * Runs the editor's media blocks in a real browser page: uploading, pasting, dropping, resizing
 * and embedding, each driven by mouse, keyboard or synthetic events. A test opens a gallery
 * example, acts on it, and then reads the form's state back from the page, where the element
 * labelled "Values" holds JSON whose text is parsed into blocks. Files for uploads are written to
 * one temporary folder that lives until the last test has ended. Tests with players first redirect
 * external requests to fixed answers, which echo the requested path so that a frame's content
 * tells which address it loaded.
 */
import { mkdtempSync, rmSync, writeFileSync } from "node:fs";
import { tmpdir } from "node:os";
import { join } from "node:path";
import type { Page, Route } from "playwright-core";
import { afterAll, expect } from "vitest";
import { readDocument } from "#common/document/document.ts";
import type { Properties } from "#common/document/types.ts";
import { waitForRender, galleryTest as test } from "./support/gallery.ts";

/** Simulates the script that renders posts. Its post says whether the script could access the page and its storage. */
const postsScript = `
  const reach = (what) => { try { what(); return "reached" } catch { return "refused" } };
  window.twttr = { ready: (run) => run(), widgets: { async createTweet(id, box) {
    const post = box.appendChild(document.createElement("div"));
    post.style.cssText = "width: 400px; height: 184px";
    post.textContent = "Post " + id + ": page " + reach(() => parent.document.title) + ", storage " + reach(() => localStorage.length);
    return post;
  } } };`;
/**
 * The same bytes serve as uploaded file, as pasted data and as answer to requests for images.
 */
const picture = Buffer.from("iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAYAAAAfFcSJAAAADUlEQVR42mNk+M9QDwADhgGAWjR9awAAAABJRU5ErkJggg==", "base64");

/** Simulates all external services. */
function respond(route: Route) {
  // Host and query are ignored, and the first matching branch wins. The page for
  // youtu.be/abcdefghijk, for example, falls through to the last branch and shows
  // "/embed/abcdefghijk".
  const { pathname } = new URL(route.request().url());
  const headers = { "Access-Control-Allow-Origin": "*" };
  if (pathname === "/widgets.js") return route.fulfill({ headers, contentType: "text/javascript", body: postsScript });
  // The address of the still ends in .png, so the request for it is answered by the next branch.
  if (pathname.endsWith(".json")) return route.fulfill({ headers, json: [{ thumbnail_medium: "https://vimeo.com/still.png" }] });
  if (/\.(png|jpg)$/.test(pathname)) return route.fulfill({ contentType: "image/png", body: picture });
  return route.fulfill({ headers, contentType: "text/html", body: `<p>${pathname}</p>` });
}
/** Opens an example with simulated external services. Opens another example first, so that the simulation precedes all requests. */
async function showPlayers(gallery: { show: (component: string, options: { only: string }) => Promise<Page> }, only: string) {
  const page = await gallery.show("Media", { only: "Pictures" });
  // Only addresses beginning with https: are intercepted. The route belongs to the page object and
  // therefore outlasts the navigation that follows.
  await page.route(/^https:/, respond);
  await page.goto(page.url().replace("Pictures", only));
  // The attribute value is unquoted, so the name has to be a single word such as "Players". A
  // space would make the selector invalid.
  await page.locator(`[data-example=${only}]`).waitFor();
  return page;
}

const folder = mkdtempSync(join(tmpdir(), "pictures-"));
/**
 * Returns the path, because both the file input and the simulated drag take files from disk. A
 * second file of the same name overwrites the first.
 */
const createFile = (name: string, content: string | Buffer) => {
  writeFileSync(join(folder, name), content);
  return join(folder, name);
};
afterAll(() => rmSync(folder, { recursive: true }));

const editor = (page: Page) => page.getByRole("textbox").first();
/**
 * An empty string means that the form equals its initial state, which is how the tests recognise a
 * complete undo.
 */
const changed = (page: Page) => page.getByLabel("Changed").textContent();
/**
 * Flattens each block into one object, in document order. The properties of its first element are
 * spread last, so they would override a type or alignment of the same name. A block without any
 * element throws here.
 */
async function stored(page: Page) {
  const { text } = JSON.parse((await page.getByLabel("Values").textContent())!) as { text: string };
  return readDocument(text).map(({ type, value, meta }): Properties => ({ type, align: meta.align, ...value[0]!.props }));
}
/**
 * An image block that has no file yet appears as null, so the length counts blocks, not finished
 * uploads.
 */
const pictures = async (page: Page) => (await stored(page)).filter(({ type }) => type === "Image").map(({ src }) => src);

/** Drops a local file as the browser does. */
async function drop(page: Page, path: string, x: number, y: number) {
  // The DevTools protocol sends genuine input to the browser, unlike an event dispatched by a
  // script. A drop that the page does not handle would thus make the browser open the file.
  // Coordinates are relative to the viewport, and the three events have to arrive in this order.
  const browser = await page.context().newCDPSession(page);
  const data = { items: [], files: [path], dragOperationsMask: 1 };
  for (const type of ["dragEnter", "dragOver", "drop"] as const) await browser.send("Input.dispatchDragEvent", { type, x, y, data });
}

test("an image is uploaded from the device, and another one can be selected after an error", async ({ gallery }) => {
  const page = await gallery.show("Media", { only: "Empty" });
  const uploader = page.getByRole("group", { name: "Image" });
  const selectFile = (path: string) => uploader.locator("input").setInputFiles(path);
  const formatsNote = uploader.getByRole("alert");

  // The name promises a picture, but the content is plain text.
  await selectFile(createFile("fake.jpg", "no picture"));
  // The note about the accepted formats turns into an error.
  await expect.poll(() => formatsNote.getAttribute("class")).toContain("Error");

  // The upload of this file fails.
  const box = (await uploader.boundingBox())!;
  // Only the signature of a GIF file, without any image data. The offsets of 40 pixels put the
  // drop inside the uploader.
  await drop(page, createFile("moving.gif", "GIF89a"), box.x + 40, box.y + 40);
  await uploader.getByRole("button").waitFor();
  expect(await pictures(page)).toEqual([null]);

  await selectFile(createFile("view.png", picture));
  await expect.poll(() => pictures(page)).toEqual(["/files/view/file1"]);
  // The frame adopts the aspect ratio of the image.
  expect((await stored(page)).find(({ type }) => type === "Image")?.sizes).toEqual({ width: 300, height: 300 });
  // A single undo takes back the finished upload, so the empty uploader appears again.
  await page.keyboard.press("Control+z");
  await uploader.waitFor();
});

test("saving a form waits for the upload of an image, also in the preview", async ({ gallery }) => {
  const page = await gallery.show("Media", { only: "Empty" });
  await page.evaluate(() => {
    // Uploads wait until the test dispatches the event "arrive".
    const originalFetch = fetch;
    // The promise resolves once. Requests made after the event therefore pass without waiting,
    // including those of the second save.
    const arrived = new Promise((arrive) => addEventListener("arrive", arrive));
    // This delays every call of fetch in the page, not just uploads. The original function has to
    // be captured beforehand, or the replacement would call itself.
    globalThis.fetch = (...request) => arrived.then(() => originalFetch(...request));
  });
  const submits = () => page.getByLabel("Submits").textContent();
  await page.getByRole("group", { name: "Image" }).locator("input").setInputFiles(createFile("view.png", picture));
  // Ensures that the upload is under way before the editor gives way to the preview.
  await page.locator("[aria-busy=true]").waitFor();
  await page.getByRole("tab", { name: "Preview" }).click();
  await page.getByRole("button", { name: "Save" }).click();
  await page.getByText("Saved as soon as the picture is there").waitFor();
  // The click on Save has not submitted anything yet, and the block is still without a file.
  expect([await submits(), await pictures(page)]).toEqual(["0", [null]]);

  await page.evaluate(() => dispatchEvent(new Event("arrive")));
  // The count rises without another click, so the pending save continues by itself.
  await expect.poll(submits).toBe("1");
  expect(await pictures(page)).toEqual(["/files/view/file1"]);
  await page.getByRole("tabpanel").locator("img").waitFor();
  // After the image is removed, saving does not wait.
  await page.getByRole("tab", { name: "Editor" }).click();
  // The click puts the focus into the editor, which has to receive the undo command.
  await editor(page).getByText("Below").click();
  await page.keyboard.press("Control+z");
  await page.getByRole("group", { name: "Image" }).waitFor();
  await page.getByRole("button", { name: "Save" }).click();
  await expect.poll(submits).toBe("2");
});

test("pasted and dropped images are uploaded, and no dropped file replaces the page", async ({ gallery }) => {
  const page = await gallery.show("Media", { only: "Pictures" });
  // Read before any edit, as the state that undo has to restore exactly.
  const before = await pictures(page);
  await editor(page).getByText("The view from").click();
  await page.keyboard.press("End");
  // The function runs in the browser and sees only its arguments, hence the address is passed in.
  // Browsers perform no default action for a synthetic paste, so whatever is inserted comes from
  // the page's own handling.
  await editor(page).evaluate(
    (element, src) => {
      const clipboardData = new DataTransfer();
      clipboardData.setData("text/html", `<p>Plan</p><img src="${src}" width="60" height="40">`);
      element.dispatchEvent(new ClipboardEvent("paste", { clipboardData, bubbles: true, cancelable: true }));
    },
    `data:image/png;base64,${picture.toString("base64")}`,
  );
  await expect.poll(() => pictures(page)).toContain("/files/view/file1");
  // The embedded data must not end up in the form, only the address of the uploaded file.
  expect(await page.getByLabel("Values").textContent()).not.toContain("data:");
  // The token in the URLs of older documents is removed.
  expect(await pictures(page)).toEqual(["/files/view/file1", "/files/view/view", "/files/view/view"]);

  await page.keyboard.press("Control+z");
  expect(await pictures(page)).toEqual(before);
  expect(await changed(page)).toBe("");

  // Measured after the undo, because the pasted content had moved the lines below it.
  const line = (await editor(page).getByText("And once more").boundingBox())!;
  await drop(page, createFile("view.png", picture), line.x + 5, line.y + 5);
  // Satisfied as soon as the third block exists, even if its upload is still running.
  await expect.poll(() => pictures(page)).toHaveLength(3);
  await drop(page, createFile("note.txt", "text"), line.x + 5, line.y + 5);
  // A second drop near the top of the window, away from the line of text.
  await drop(page, createFile("note.txt", "text"), 600, 20);
  await editor(page).getByText("The view from").click();
  // Word processors refer to a local file and include the image separately, like a screenshot.
  await editor(page).evaluate(
    (element, bytes) => {
      const clipboardData = new DataTransfer();
      // Arguments have to be serialisable, so the picture travels as a list of numbers and becomes
      // a file again here.
      clipboardData.items.add(new File([new Uint8Array(bytes)], "shot.png", { type: "image/png" }));
      clipboardData.setData("text/html", '<img width="60" src="file:///C:/Temp/clip001.png">');
      element.dispatchEvent(new ClipboardEvent("paste", { clipboardData, bubbles: true, cancelable: true }));
    },
    [...picture],
  );
  // The third upload: the pasted image was the first, although it was undone, and the dropped one
  // the second. The text files do not count.
  await expect.poll(() => pictures(page)).toContain("/files/view/file3");
  expect(await pictures(page)).toHaveLength(4);
  // The browser has not opened the text file.
  expect(page.context().pages()).toHaveLength(1);
});

test("an image is resized, aligned and deleted with its file", async ({ gallery }) => {
  const page = await gallery.show("Media", { only: "Pictures" });
  const frame = (await editor(page).getByRole("img", { name: "Hills" }).boundingBox())!;
  const sizes = async () => (await stored(page))[1]!.sizes;
  // A point 7 pixels inside the right edge at half height, where the frame can be dragged.
  const [x, y] = [frame.x + frame.width - 7, frame.y + frame.height / 2];
  await page.mouse.move(x, y);
  await page.mouse.down();
  // The size is stored when the button is released. Dragging by 50 pixels adds 100, because a centred image grows to both sides.
  await page.mouse.move(x + 20, y, { steps: 3 });
  expect(await sizes()).toEqual({ width: 500, height: 308 });
  await page.mouse.move(x + 50, y);
  await page.mouse.up();
  // The width is 500 + 2 × 50 = 600, and the height 308 × 600 / 500 = 369.6, rounded to 370.
  expect(await sizes()).toEqual({ width: 600, height: 370 });
  await page.getByRole("slider", { name: "Width" }).first().press("ArrowLeft");
  // One key press takes away 10 pixels. The height follows from the previous size: 370 × 590 / 600
  // = 363.8, so 364. Starting from the initial 500 × 308 would give 363.
  expect(await sizes()).toEqual({ width: 590, height: 364 });
  // The slider has the focus, so it must return to the editor. The drag and the key press then
  // take one undo each.
  await editor(page).focus();
  await page.keyboard.press("Control+z");
  await page.keyboard.press("Control+z");
  expect(await changed(page)).toBe("");

  // The first button is looked up anew on each call. After the first image is deleted, the same
  // command thus reaches the second one.
  const selectCommand = async (name: string) => {
    await page.getByRole("button", { name: "Options" }).first().click();
    await page.getByRole("menuitem", { name }).click();
  };
  // The menu stays open. Each click selects the next alignment: right, then left.
  await selectCommand("Alignment");
  await page.getByRole("menuitem", { name: "Alignment" }).click();
  expect((await stored(page))[1]!.align).toBe("left");
  await page.keyboard.press("Escape");

  // Both images show the same file, which is only deleted with the second one.
  await selectCommand("Delete");
  expect(await page.getByLabel("Removed files").textContent()).toBe("");
  await selectCommand("Delete");
  expect(await page.getByLabel("Removed files").textContent()).toBe("view");
  expect(await pictures(page)).toEqual([]);
});

test("links are embedded as players, and a video block accepts only links to videos", async ({ gallery }) => {
  const page = await showPlayers(gallery, "Empty");
  await page.getByRole("button", { name: "Click to add video" }).click();
  await page.keyboard.type("https://x.com/vorkan/status/5");
  await page.keyboard.press("Enter");
  await page.getByText("Unsupported video provider").waitFor();
  // Replaces the refused link, since the form stays open after the error.
  await page.getByRole("textbox", { name: "Link" }).fill("https://youtu.be/abcdefghijk");
  await page.getByRole("button", { name: "Embed link" }).click();
  await page.frameLocator("[title='Video Player']").getByText("/embed/abcdefghijk").waitFor();
  // Typing does not replace the player.
  await page.keyboard.type("Right ");
  // After embedding, the cursor is at the start of the paragraph below the block.
  await editor(page).getByText("Right Below").waitFor();

  // By keyboard, an embed block is added whose link is stored, but not opened.
  await editor(page).getByText("Below").click();
  await page.keyboard.press("End");
  // The first Enter adds a line, the typed name narrows the insertion menu, and the last two
  // presses lead to the link field. Waiting before each key lets it meet the state that the
  // previous one produced.
  for (const key of ["Enter", "/", "e", "m", "b", "e", "d", "Enter", "Enter"]) {
    await waitForRender(page);
    await page.keyboard.press(key);
  }
  await page.keyboard.type(" javascript:top.document.title='taken'");
  await page.keyboard.press("Enter");
  await page.getByRole("textbox", { name: "Link" }).waitFor({ state: "detached" });
  // Backspace below the block selects it. Typing then adds a paragraph instead of replacing the block.
  await page.keyboard.type("Next");
  await page.keyboard.press("Home");
  await waitForRender(page);
  await page.keyboard.press("Backspace");
  await page.keyboard.type("Then");
  expect(await editor(page).locator("p").allTextContents()).toEqual(["Above", "Right Below", "Then", "Next"]);
  // Only the video has a frame. The script address is kept as data, with its leading space and
  // without a provider type.
  expect(await page.locator("iframe").count()).toBe(1);
  expect((await stored(page)).slice(3, 6)).toMatchObject([
    { src: "https://youtu.be/abcdefghijk", provider: { type: "youtube", id: "abcdefghijk" } },
    { type: "Paragraph" },
    { provider: { type: null, url: " javascript:top.document.title='taken'" } },
  ]);
});

test("players load near the viewport, and a post can access neither the page nor its storage", async ({ gallery }) => {
  const page = await showPlayers(gallery, "Players");
  const frames = page.locator("iframe");
  await page.frameLocator("[title='Embed Player'] >> nth=0").getByText("/embed/abcdefghijk").waitFor();
  // The post is nested two frames deep, and its text reports what its script could reach.
  const post = page.frameLocator("[title=Post]").frameLocator("iframe").getByText("Post 12345");
  const playerCount = 7;
  // Fewer frames than players exist before scrolling, so the distant ones are not loaded yet.
  expect(await frames.count()).toBeLessThan(playerCount);
  await page.getByRole("button", { name: "Save" }).scrollIntoViewIfNeeded();
  expect(await post.textContent()).toBe("Post 12345: page refused, storage refused");
  // The post's height of 184 pixels, and 16 for its border.
  await expect.poll(() => page.locator("[title=Post]").boundingBox()).toMatchObject({ width: 400, height: 200 });

  // The size of the post does not count as a change of the form, but it is stored with the next change. The editor has the focus.
  expect(await changed(page)).toBe("");
  // This line break is the next change, with which the measured size reaches the form.
  await page.keyboard.press("Enter");
  expect((await stored(page)).find(({ provider }) => (provider as Properties | undefined)?.type === "twitter")).toMatchObject({
    sizes: { width: 400, height: 200 },
  });
});
