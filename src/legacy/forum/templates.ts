/*
 * Small pieces of forum markup.
 */
import { html } from "lit-html";
import { SUBJECT_COLORS_MAP } from "../../config/subjects";
import { icon } from "../../core/markup/icons";
import type { ForumQuestion } from "../../services/forum/records";

/**
 * Gives a style declaration, not a colour; a subject that the map lacks gets #0080C6.
 */
export const stripe = ({ subject }: ForumQuestion) => `--stripe: ${SUBJECT_COLORS_MAP[subject] ?? "#0080C6"}`;

export const expertMark = (label: string) => html`<b class="expert_mark">${icon("check")}${label}</b>`;
