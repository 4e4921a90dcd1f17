namespace Tovrin;

/// <summary>Plays one of several effects.</summary>
public class ParticlePlayer : Component
{
    private List<Particles> particles = [];

    public void PlayParticle(int index) => particles[index].Play();
}
