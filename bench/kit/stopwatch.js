// Runs in the page before its own scripts, so that nothing waits for the one who measures.
{
  // The message posted in the frame's callback arrives as a task of its own, after the callback,
  // so the time includes the frame's rendering work.
  const painted = () =>
    new Promise((done) =>
      requestAnimationFrame(() => {
        const { port1, port2 } = new MessageChannel();
        port1.onmessage = () => done(performance.now());
        port2.postMessage("");
      }),
    );

  const appeared = (selector) =>
    new Promise((done) => {
      // It looks only when nodes are added or removed, so an element already there counts at the
      // next such change.
      const observer = new MutationObserver(() => {
        if (!document.querySelector(selector)) return;
        observer.disconnect();
        done();
      });
      observer.observe(document, { childList: true, subtree: true });
    });

  const played = () =>
    new Promise((done) => {
      const watch = ({ target }) => target.requestVideoFrameCallback(() => done(performance.now()));
      // Media events do not bubble; only capturing lets the window hear them.
      addEventListener("loadstart", watch, true);
    });

  window.shown = (selector) => (selector === "video" ? played() : appeared(selector).then(painted));
}
