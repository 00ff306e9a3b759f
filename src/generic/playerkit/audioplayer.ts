import { html } from "lit-html";
import { drawTemplate } from "../../core/markup/templates";

interface Sound {
  src: string;
  classname: string;
}

const audios = (sounds: Sound[]) => html`
  <div id="audios">
    ${sounds.map(
      ({ src, classname }, index) => html`
        <audio id="audio${index}" class=${classname} controls style="display: none">
          <source id="source${index}" src=${src}>
        </audio>`,
    )}
  </div>`;

export const AudioPlayerManager = {
  /** Takes these sounds in place of those of an earlier call. */
  initialize(sounds: Sound[]): void {
    document.getElementById("audios")?.remove();
    drawTemplate(audios(sounds), document.body, false);
  },

  playIndex(index: number): void {
    const audio = document.querySelectorAll<HTMLAudioElement>("#audios > audio")[index];
    if (!audio) return console.log("Wrong audio index");
    audio.currentTime = 0;
    // Refused until the page has been tapped.
    audio.play().catch(() => {});
  },
};
