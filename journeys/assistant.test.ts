/*
 * Follows one conversation in the support chat through closing, a lost connection and a reload. It
 * checks first that an unsent draft survives closing the dialog, then that a question whose
 * request failed is still there after the page has loaded again.
 */
import { journey } from "./support/journey.ts";

journey("the support chat answers, reports errors, and keeps what was typed and said", async ({ company }) => {
  const page = await company.signIn("employee", "/knowledge");
  const chat = page.getByRole("dialog", { name: "Vorkan support" });
  const open = () => page.getByRole("button", { name: "Support chat" }).click();
  await open();
  await chat.getByPlaceholder("Message").fill("I forgot my password");
  await page.keyboard.press("Escape");
  // The dialog leaves the document, so the draft has to be kept outside it.
  await chat.waitFor({ state: "detached" });
  await open();
  // No click on the field comes before this, so the key sends the draft only if reopening also put
  // the focus where Enter submits.
  await page.keyboard.press("Enter");
  await chat.getByText("The link in the letter").waitFor();

  await page.context().setOffline(true);
  await chat.getByPlaceholder("Message").fill("How do I change the language?");
  await chat.getByRole("button", { name: "Send" }).click();
  await chat.getByText("Sorry, there was an error").waitFor();
  // The connection must be back before the reload, or the page itself could not load.
  await page.context().setOffline(false);
  await page.reload();
  await open();
  await chat.getByText("How do I change the language?").waitFor();
});
