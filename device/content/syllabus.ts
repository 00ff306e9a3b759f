/** The chapters of each subject with their topics, first those of Class XI, then those of Class XII. */
export const syllabus = {
  Physics: {
    XI: `
Units and Measurements: Physical Quantities; Errors in Measurement; Dimensional Analysis
Motion in a Straight Line: Displacement and Velocity; Uniform Acceleration; Relative Velocity
Laws of Motion: Inertia and the First Law; Force and Momentum; Friction
Work, Energy and Power: Work Done by a Force; Conservation of Energy; Collisions`,
    XII: `
Electric Charges and Fields: Coulomb's Law; Electric Field Lines; Gauss's Law
Current Electricity: Ohm's Law; Kirchhoff's Rules; The Wheatstone Bridge
Ray Optics: Reflection by Mirrors; Refraction and Lenses; Optical Instruments
Atoms and Nuclei: The Hydrogen Atom; Radioactive Decay; Nuclear Energy`,
  },
  Chemistry: {
    XI: `
The Mole Concept: Atomic and Molecular Mass; Moles and Molar Mass; Limiting Reagents
Structure of Atom: Discovery of the Electron; Quantum Numbers; Filling of Orbitals
Chemical Bonding: Ionic Bonds; Covalent Bonds; Hybridisation
Thermodynamics: Heat and Work; Enthalpy; Entropy`,
    XII: `
Solutions: Concentration; Raoult's Law; Colligative Properties
Electrochemistry: Galvanic Cells; The Nernst Equation; Electrolysis
Chemical Kinetics: Rate of a Reaction; Order and Half-Life; Activation Energy
Haloalkanes and Haloarenes: Naming and Structure; Substitution; Elimination`,
  },
  Mathematics: {
    XI: `
Sets and Functions: Sets and Subsets; Relations; Graphs of Functions
Trigonometry: Angles and Radians; Identities; Trigonometric Equations
Complex Numbers: The Imaginary Unit; The Argand Plane; Quadratic Equations
Straight Lines: Slope; Forms of the Equation; Distance from a Line`,
    XII: `
Matrices and Determinants: Operations on Matrices; Determinants; Linear Equations
Derivatives: Continuity; Rules of Differentiation; Maxima and Minima
Integrals: Indefinite Integrals; Integration by Parts; Area under a Curve
Probability: Conditional Probability; Bayes' Theorem; Random Variables`,
  },
  Botany: {
    XI: `
The Plant Kingdom: Algae; Mosses and Ferns; Flowering Plants
Morphology of Flowering Plants: The Root; The Stem and the Leaf; The Flower
Photosynthesis: Light and Pigments; The Light Reaction; The Calvin Cycle
Plant Growth: Phases of Growth; Plant Hormones; Photoperiodism`,
    XII: `
Reproduction in Flowering Plants: Pollination; Double Fertilisation; Seed and Fruit
Principles of Inheritance: Mendel's Experiments; Linkage; Mutation
Microbes in Human Welfare: Microbes at Home; Microbes in Industry; Biofertilisers
Ecosystem: Food Chains; Energy Flow; Nutrient Cycles`,
  },
  Zoology: {
    XI: `
The Animal Kingdom: Basis of Classification; Invertebrates; Vertebrates
Breathing and Exchange of Gases: The Lungs; Transport of Gases; Regulation of Breathing
Body Fluids and Circulation: Blood; The Heart; The Cardiac Cycle
Neural Control: The Neuron; The Brain; Reflex Action`,
    XII: `
Human Reproduction: The Reproductive Systems; Gametogenesis; Pregnancy
Evolution: Origin of Life; Natural Selection; Human Evolution
Human Health and Disease: Immunity; Common Diseases; Vaccines
Biotechnology: Restriction Enzymes; Cloning Vectors; Applications in Medicine`,
  },
  "Quick recap": {
    XI: `
Physics in Minutes: Motion in Ten Minutes; Energy in Ten Minutes
Chemistry in Minutes: Bonding in Ten Minutes; Heat in Ten Minutes`,
    XII: `
Last-Minute Formulas: Electricity; Optics`,
  },
};

/**
 * Follows the keys above, so a new subject widens this type by itself, and "Quick recap" counts as
 * a subject too. The texts share one layout: a line for each chapter, a colon after its title, and
 * semicolons between its topics. Commas separate nothing, since "Work, Energy and Power" is a
 * single title. Each text opens with a line break, so splitting it by lines gives an empty first
 * entry that has to be dropped. The subjects proper have four chapters of three topics in each
 * class, while the recap has fewer, which suits cases with uneven lists.
 */
export type SubjectTitle = keyof typeof syllabus;
