/** Why the service does not start, in words for whoever starts it: they can mend it, and need no trace of the code. */
export class StartError extends Error {}

export async function reportStartError(start: () => Promise<void>): Promise<void> {
  try {
    await start();
  } catch (error) {
    if (!(error instanceof StartError)) throw error;
    console.error(`\n${error.message}\n`);
    process.exit(1);
  }
}
