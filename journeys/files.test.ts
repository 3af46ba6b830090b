/*
 * Drives the gallery's file and picture fields in a browser page and sends their requests to a
 * real service, so that both the page and the stored records can be checked. One service and one
 * signed-in person are started before the tests and shared by them, so files stored by one test
 * are still there in the next. Each test shows a gallery page, connects it to the service, and
 * then selects files. Uploads are held back with a promise, broken off by their name, or rejected
 * by their size. What the form itself holds is read from the element labelled "Values".
 */
import type { Page } from "playwright-core";
import sharp from "sharp";
import { afterAll, beforeAll, expect } from "vitest";
import { file } from "#common/records/file.ts";
import { startTesting, type SignedIn, type Testing } from "#server/testing.ts";
import { galleryTest as test, waitForRender } from "./support/gallery.ts";

let vorkan: Testing;
let person: SignedIn;
beforeAll(async () => {
  // With this limit, the default 10 bytes of an upload are accepted and the 3000 bytes of
  // "large.pdf" are rejected.
  vorkan = await startTesting({ maxFileSize: 2000 });
  person = vorkan.person(["files.module.read", "files.information.other.download"]);
});
afterAll(() => vorkan.close());

/** Connects the gallery to a real service. Uploads wait for `beforeUpload`, and fail if the file's name starts with "lost". */
const connect = (page: Page, beforeUpload: (name: string) => Promise<unknown> | void = () => {}) =>
  page.route("**/api/files/**", async (route) => {
    const request = route.request();
    // The name comes from the multipart body, where the browser writes the name of the uploaded
    // file.
    const name = /filename="([^"]*)"/.exec(request.postDataBuffer()?.toString() ?? "")?.[1] ?? "";
    // This is awaited for each request that matches the route, so a pending promise holds back the
    // request before the service sees any of it.
    await beforeUpload(name);
    // Aborting looks like a broken connection to the page, which gets no response at all, unlike a
    // file that the service rejects.
    if (name.startsWith("lost")) return route.abort();
    const { pathname, search } = new URL(request.url());
    // Method and body are taken over from the page's request. The person's headers are spread
    // last, so they win over the browser's headers with the same name.
    const response = await route.fetch({ url: vorkan.url + pathname + search, headers: { ...request.headers(), ...person.headers } });
    return route.fulfill({ response });
  });

/**
 * The content is just the letter x repeated, so only the name and the declared type make this a
 * PDF.
 */
const upload = (name: string, size = 10) => ({ name, mimeType: "application/pdf", buffer: Buffer.alloc(size, "x") });
/**
 * Reads the names that the form holds, which can differ from the files listed on the page. They
 * come without an extension: "one.pdf" is "one" here.
 */
const names = async (page: Page) =>
  JSON.parse((await page.getByLabel("Values").textContent())!).files.map((attachment: { name: string }) => attachment.name);

test("files are attached, even if some of them fail, and can be renamed and removed", async ({ gallery }) => {
  const page = await gallery.show("Files", { only: "Empty" });
  await connect(page);
  await page.getByText("does not have any files").waitFor();
  // Two of these four files succeed, one exceeds the size limit, and one loses its connection. The
  // name with a tag must appear literally, which it would not if the page treated it as markup.
  await page
    .locator("input[type=file]")
    .setInputFiles([upload("one.pdf"), upload("large.pdf", 3000), upload("lost.pdf"), upload("<b>two.pdf")]);
  await page.getByText("<b>two.pdf").waitFor();
  // Failed files leave no gap or placeholder in the form's value, and the others keep the order in
  // which they were selected.
  await expect.poll(() => names(page)).toEqual(["one", "<b>two"]);
  await page.getByText("This is too much data to send at once").waitFor();
  await page.getByRole("alert").getByText("lost.pdf").waitFor();

  const row = page.getByRole("listitem").filter({ hasText: "one.pdf" });
  await row.getByRole("button").click();
  await page.getByRole("menuitem", { name: "Edit" }).click();
  // Combining the label with the focus makes this wait until the field has the focus by itself
  // after "Edit". The extension is not typed, yet the list then shows "Contract.pdf".
  await page.getByLabel("File name").and(page.locator(":focus")).fill("Contract");
  await page.getByLabel("File name").press("Enter");
  await page.getByText("Contract.pdf").waitFor();
  await expect.poll(() => names(page)).toEqual(["Contract", "<b>two"]);

  await page.getByRole("listitem").filter({ hasText: "two" }).getByRole("button").click();
  await page.getByRole("menuitem", { name: "Delete" }).click();
  // The menu item and the button that confirms the deletion share a name and differ only in their
  // role.
  await page.getByRole("button", { name: "Delete" }).click();
  await expect.poll(() => names(page)).toEqual(["Contract"]);
  // The file was only removed from the form.
  expect(vorkan.store.find(file, "name = '<b>two'")).toHaveLength(1);
});

test("saving a form waits for its uploads, and is cancelled if one is rejected", async ({ gallery }) => {
  const page = await gallery.show("Files", { only: "Form" });
  // Both variables are reassigned later. The callback below reads the current promise on each
  // request, so a new one takes effect without connecting the page again.
  let { promise: released, resolve: release } = Promise.withResolvers<void>();
  await connect(page, () => released);
  const submits = () => page.getByLabel("Submits").textContent();
  const save = page.getByRole("button", { name: "Save", exact: true });

  await page.locator("input[type=file]").setInputFiles([upload("late.pdf")]);
  await page.getByRole("listitem").filter({ hasText: "late.pdf" }).getByRole("progressbar").waitFor();
  await save.click();
  // The message shows that the click was handled, so a count of 0 after it means that the form is
  // waiting, not that the click is still to come.
  await page.getByText("Saved as soon as all files are there").waitFor();
  expect(await submits()).toBe("0");
  release();
  await page.getByLabel("Submits").getByText("1").waitFor();
  expect(await names(page)).toContain("late");

  // A typed file name is saved even if the user did not confirm it.
  const rename = async () => {
    await page.getByRole("listitem").filter({ hasText: "late.pdf" }).getByRole("button").click();
    await page.getByRole("menuitem", { name: "Edit" }).click();
  };
  await rename();
  await page.getByLabel("File name").fill("Draft");
  // Escape discards "Draft", so the field shows "late" when it is opened again.
  await page.keyboard.press("Escape");
  await rename();
  expect(await page.getByLabel("File name").inputValue()).toBe("late");
  await page.getByLabel("File name").fill("Contract");
  await save.click();
  await page.getByLabel("Submits").getByText("2").waitFor();
  expect(await names(page)).toContain("Contract");

  // The first promise is already resolved and would let the next upload pass at once. The
  // parentheses are needed because a statement that starts with a brace is parsed as a block.
  ({ promise: released, resolve: release } = Promise.withResolvers<void>());
  await page.locator("input[type=file]").setInputFiles([upload("large.pdf", 3000)]);
  await save.click();
  release();
  await page.getByText("This is too much data to send at once").waitFor();
  // The count is only meaningful once the upload has ended, so this waits for its progress bar to
  // go. The count then remains at the two earlier saves.
  await page.getByRole("progressbar").waitFor({ state: "detached" });
  expect(await submits()).toBe("2");
});

test("a square of an image becomes an avatar, with the initial crop or an adjusted one", async ({ gallery }) => {
  const page = await gallery.show("Files", { only: "Picture" });
  await connect(page);
  // Sorted by creation, so index 0 is the first avatar and index 1 the one that follows it.
  const stored = () => vorkan.store.find(file, "assignment = 'avatar' ORDER BY createdAt");
  // The last digit of the colour is its alpha value, so the whole image is transparent.
  const picture = (width: number, height: number) =>
    sharp({ create: { width, height, channels: 4, background: "#0000" } })
      .png()
      .toBuffer();
  const selectFile = async (name: string, buffer: Buffer) =>
    page.getByRole("dialog").locator("input[type=file]").setInputFiles({ name, mimeType: "image/png", buffer });
  const submit = () => page.getByRole("button", { name: "Submit" }).click();

  await page.getByRole("button", { name: "Upload avatar" }).click();
  // The name and type announce a PNG, but the content is only the first six characters of a GIF,
  // so there is no picture to show.
  await selectFile("cat.png", Buffer.from("GIF89a"));
  await page.getByRole("dialog").getByText("File must be an image").waitFor();
  // The service will reject this image.
  vorkan.service.settings.maxFileSize = 1;
  // This image is 60 pixels wide and the dropped one 30, so the width tells which of them is
  // shown.
  await selectFile("you.png", await picture(60, 60));
  const cropper = page.getByTestId("cropper");
  await cropper.waitFor();
  // A dropped image replaces the selected one.
  const dropped = await page.evaluateHandle(
    (bytes) => {
      // A DataTransfer can only be made in the browser, so the image travels there as an array of
      // numbers, and the result stays there behind a handle.
      const data = new DataTransfer();
      data.items.add(new File([new Uint8Array(bytes)], "me.png", { type: "image/png" }));
      return data;
    },
    [...(await picture(30, 20))],
  );
  await cropper.dispatchEvent("drop", { dataTransfer: dropped });
  // The natural width is that of the image file, whatever size the layout gives it.
  const shownWidth = () =>
    page
      .getByRole("dialog")
      .locator("img")
      .evaluate((image: HTMLImageElement) => image.naturalWidth);
  await expect.poll(shownWidth).toBe(30);
  await submit();
  await page.getByText("This is too much data to send at once").waitFor();
  expect(stored()).toEqual([]);

  // The dialog still has the image, so it can be submitted again.
  vorkan.service.settings.maxFileSize = 2000;
  await submit();
  await page.getByRole("dialog").waitFor({ state: "detached" });
  // The initial crop is a square as large as the shorter side allows: 20 by 20 from an image of 30
  // by 20. The PNG is stored as a JPEG.
  expect(stored()).toMatchObject([{ name: "me", format: "jpg", width: 20, height: 20 }]);
  expect(await page.getByLabel("Saved picture").textContent()).toBe(stored()[0]!.id);
  // Transparent areas become white.
  const content = vorkan.service.fileStorage.pathOf(vorkan.tenant, stored()[0]!.id);
  // Raw output lists the channels pixel by pixel, so the first three values are the red, green and
  // blue of the top left corner.
  expect([...(await sharp(content).raw().toBuffer()).subarray(0, 3)]).toEqual([255, 255, 255]);

  await page.getByRole("button", { name: "Change avatar" }).click();
  // Selecting a new image resets this zoom.
  await page.getByRole("slider", { name: "Zoom" }).press("End");
  await page.getByRole("button", { name: "Select new" }).click();
  await selectFile("other.png", await picture(60, 90));
  await page.getByTestId("cropper").waitFor();
  // At the highest zoom, the square has a third of the image's width.
  await page.getByRole("slider", { name: "Zoom" }).press("End");
  await submit();
  await page.getByRole("dialog").waitFor({ state: "detached" });
  // The image is 60 pixels wide, and a third of that is 20. Without the zoom, the square would be
  // as wide as the image.
  expect(stored()[1]).toMatchObject({ name: "other", width: 20 });

  await page.getByRole("button", { name: "Remove avatar" }).click();
  await page.getByRole("dialog").getByRole("button", { name: "Remove" }).click();
  await page.getByRole("button", { name: "Upload avatar" }).waitFor();

  // Cancelling the dialog during the upload leaves the record without the picture.
  const { promise: released, resolve: release } = Promise.withResolvers<void>();
  // Playwright asks the route added last first. This one answers the request itself, so the
  // earlier route, which does not wait, is not reached.
  await connect(page, () => released);
  await page.getByRole("button", { name: "Upload avatar" }).click();
  await selectFile("late.png", await picture(30, 30));
  // The wait has to begin before the submit, or a quick request could be missed.
  const sent = page.waitForRequest("**/api/files/**");
  await submit();
  // Once the request has been sent, cancelling really happens during the upload.
  await sent;
  await page.getByRole("button", { name: "Cancel" }).click();
  const uploaded = page.waitForResponse("**/api/files/**");
  release();
  // The upload is completed and the page gets time to render. Otherwise the picture could be empty
  // just because the response had not been handled yet.
  await (await uploaded).finished();
  await waitForRender(page);
  expect(await page.getByLabel("Saved picture").textContent()).toBe("");
});
